using System.Collections.Concurrent;
using System.Reflection;

namespace Keepfall.Game;

/// <summary>
/// The fields of one <see cref="INFSerializable"/> class in the order in which they are sent. Events are few, so reflection is fast enough; emitting
/// code for a class would hold up the fight at its first event.
/// </summary>
sealed class RecordPlan(Type type)
{
    static readonly ConcurrentDictionary<Type, RecordPlan> known = new();

    readonly FieldInfo[] fields =
    [
        .. type.GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Where(static field => !field.IsDefined(typeof(NonSerializedAttribute)))
            .OrderBy(static field => field.MetadataToken),
    ];

    public static RecordPlan Of(Type type) => known.GetOrAdd(type, static type => new(type));

    public object?[] Read(object record) => Array.ConvertAll(fields, field => (object?)NFSerialized.Serialize(field.GetValue(record)));

    public void Write(object record, object?[] values)
    {
        foreach (var (i, field) in fields.Index())
        {
            var value = NFSerialized.UnSerialize(values[i], field.FieldType);
            // Reflection would take it for 0.
            if (value is null && field.FieldType.IsValueType && Nullable.GetUnderlyingType(field.FieldType) is null)
                throw new InvalidCastException($"{record.GetType().Name}.{field.Name} is missing");
            field.SetValue(record, value);
        }
    }
}
