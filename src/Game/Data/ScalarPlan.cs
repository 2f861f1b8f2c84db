using System.Collections;

namespace Keepfall.Game;

/// <summary>A type that is described by its tag alone. The stream writer and reader handle its values themselves.</summary>
sealed class ScalarPlan(Type type, QelSerializeType tag) : TypePlan(type)
{
    static readonly Dictionary<Type, QelSerializeType> tags = new()
    {
        [typeof(byte)] = QelSerializeType.Byte,
        [typeof(bool)] = QelSerializeType.Boolean,
        [typeof(byte[])] = QelSerializeType.Bytes,
        [typeof(short)] = QelSerializeType.Int16,
        [typeof(int)] = QelSerializeType.Int32,
        [typeof(uint)] = QelSerializeType.UInt32,
        [typeof(long)] = QelSerializeType.Int64,
        [typeof(float)] = QelSerializeType.Float,
        [typeof(string)] = QelSerializeType.String,
        [typeof(object)] = QelSerializeType.Object,
        [typeof(DateTime)] = QelSerializeType.DateTime,
        [typeof(Hashtable)] = QelSerializeType.Hashtable,
    };

    static readonly Dictionary<QelSerializeType, TypePlan> described = new(tags.Select(t => KeyValuePair.Create(t.Value, Of(t.Key))))
    {
        [QelSerializeType.Null] = Of(typeof(object)),
    };

    public static QelSerializeType? TagOf(Type type) => tags.TryGetValue(type, out var tag) ? tag : null;

    public static TypePlan? Described(QelSerializeType tag) => described.GetValueOrDefault(tag);

    public override void WriteType(QelStreamWriter writer) => writer.WriteTag(tag);

    // Reached only by a value of the very type object, which has no content.
    public override void Write(QelStreamWriter writer, object value) => throw writer.Refused("cant class serialize type:", Type);

    public override object Read(QelStreamReader reader) => throw reader.Fault("undefined typename:" + Type.FullName);
}
