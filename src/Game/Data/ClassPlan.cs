using System.Reflection;
using System.Reflection.Emit;

namespace Keepfall.Game;

/// <summary>Writes and reads the public fields of a registered class in turn, with IL emitted on first use.</summary>
sealed class ClassPlan(Type type) : TypePlan(type)
{
    readonly List<FieldInfo> fields = QelZipHelper.GetFieldInfos(type);
    Action<QelStreamWriter, object>? writeFields;
    Action<QelStreamReader, object>? readFields;

    public override void WriteType(QelStreamWriter writer)
    {
        if (!writer.Describes)
            throw writer.Refused("cant class serialize type:", Type);
        writer.WriteTag(QelSerializeType.Class);
        writer.WriteString(Type.FullName!);
    }

    public override void Write(QelStreamWriter writer, object value)
    {
        WriteType(writer);
        if (writer.WriteKnown(value))
            return;
        writer.WriteInt32L(fields.Count);
        (writeFields ??= Compile<QelStreamWriter>(nameof(QelStreamWriter.Write)))(writer, value);
    }

    public override object Read(QelStreamReader reader)
    {
        var count = reader.ReadInt32L();
        if (count != fields.Count)
            throw reader.Fault($"undefined11 typename:{Type.FullName} iLen:{count} fieldInfos.Count:{fields.Count}");
        var instance = QelCreater.CreateInstance(Type);
        // A field may refer back to the instance it belongs to.
        reader.Remember(instance);
        (readFields ??= Compile<QelStreamReader>(nameof(QelStreamReader.Read)))(reader, instance);
        return instance;
    }

    /// <summary>
    /// The code <c>stream.Write(instance.field)</c> or <c>instance.field = stream.Read()</c> for each field,
    /// with the generic method <paramref name="name"/> of the stream.
    /// </summary>
    Action<TStream, object> Compile<TStream>(string name)
    {
        var method = new DynamicMethod(name + Type.Name, null, [typeof(TStream), typeof(object)], typeof(ClassPlan).Module, skipVisibility: true);
        var transfer = typeof(TStream).GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic)!;
        var reads = transfer.ReturnType != typeof(void);
        var code = method.GetILGenerator();
        foreach (var field in fields)
        {
            code.Emit(reads ? OpCodes.Ldarg_1 : OpCodes.Ldarg_0);
            code.Emit(reads ? OpCodes.Ldarg_0 : OpCodes.Ldarg_1);
            if (!reads)
                code.Emit(OpCodes.Ldfld, field);
            code.Emit(OpCodes.Call, transfer.MakeGenericMethod(field.FieldType));
            if (reads)
                code.Emit(OpCodes.Stfld, field);
        }
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Action<TStream, object>>();
    }
}
