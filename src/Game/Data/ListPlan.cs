/*
 * Stores a list as a tag, in describing mode its element type, a count and the elements; Read
 * starts at the count, because the stream reader has consumed what precedes it.
 */
namespace Keepfall.Game;

sealed class ListPlan<T>() : TypePlan(typeof(List<T>))
{
    public override void WriteType(QelStreamWriter writer)
    {
        writer.WriteTag(writer.Describes ? QelSerializeType.GenericList : QelSerializeType.Array);
        if (writer.Describes)
            Of(typeof(T)).WriteType(writer);
    }

    public override void Write(QelStreamWriter writer, object value)
    {
        var list = (List<T>)value;
        WriteType(writer);
        writer.WriteInt32L(list.Count);
        foreach (var item in list)
            writer.Write(item);
    }

    public override object Read(QelStreamReader reader)
    {
        // Each element takes at least its tag byte, so a count beyond the unclaimed data fails
        // here before the list is allocated.
        var count = reader.ReadCount(1);
        var list = new List<T>(count);
        for (var i = 0; i < count; i++)
            list.Add(reader.Read<T>());
        return list;
    }
}
