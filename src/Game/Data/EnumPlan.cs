namespace Keepfall.Game;

sealed class EnumPlan<T>() : TypePlan(typeof(T)) where T : struct, Enum
{
    readonly object?[] boxes = new object?[256];

    public override void WriteType(QelStreamWriter writer)
    {
        writer.WriteTag(QelSerializeType.Enum);
        writer.WriteString(Type.FullName!);
    }

    public override void Write(QelStreamWriter writer, object value)
    {
        var number = Convert.ToInt32(value);
        // The format has one byte for the number. A larger one goes as a plain integer, which every typed read takes for the enumeration.
        if (number is < 0 or > byte.MaxValue)
        {
            writer.Write(number);
            return;
        }
        WriteType(writer);
        writer.WriteByte((byte)number);
    }

    public override object Read(QelStreamReader reader)
    {
        var number = reader.ReadByte();
        return boxes[number] ??= (T)Enum.ToObject(typeof(T), number);
    }
}
