/*
 * Writes an array as its type, element count and elements, and reads the count and elements back
 * into a T[].
 */
namespace Keepfall.Game;

sealed class ArrayPlan<T>() : TypePlan(typeof(T[]))
{
    static readonly T[] Empty = (T[])QelCreater.Get0LengthArray(typeof(T));

    public override void WriteType(QelStreamWriter writer)
    {
        writer.WriteTag(QelSerializeType.Array);
        if (writer.Describes)
            Of(typeof(T)).WriteType(writer);
    }

    public override void Write(QelStreamWriter writer, object value)
    {
        // Checked before the first write, so a refused array, such as int[], puts nothing in the
        // stream.
        if (typeof(T).IsValueType)
            throw new InvalidCastException($"An array of {typeof(T).Name} can't be written; a list can.");
        var array = (T[])value;
        WriteType(writer);
        writer.WriteInt32L(array.Length);
        foreach (var item in array)
            writer.WriteObject(item);
    }

    public override object Read(QelStreamReader reader)
    {
        var count = reader.ReadCount(1);
        // A zero-length array has no elements to change, so reads can share one.
        if (count == 0)
            return Empty;
        var array = new T[count];
        for (var i = 0; i < array.Length; i++)
            array[i] = reader.Read<T>();
        return array;
    }
}
