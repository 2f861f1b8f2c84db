/*
 * Writes a dictionary as its type, entry count and alternating keys and values, and rebuilds it
 * from the count and pairs.
 */
namespace Keepfall.Game;

sealed class DictionaryPlan<K, V>() : TypePlan(typeof(Dictionary<K, V>)) where K : notnull
{
    public override void WriteType(QelStreamWriter writer)
    {
        writer.WriteTag(writer.Describes ? QelSerializeType.GenericDictionary : QelSerializeType.Hashtable);
        // Without descriptions the Hashtable tag stands alone, and K and V aren't recorded.
        if (!writer.Describes)
            return;
        Of(typeof(K)).WriteType(writer);
        Of(typeof(V)).WriteType(writer);
    }

    public override void Write(QelStreamWriter writer, object value)
    {
        var dictionary = (Dictionary<K, V>)value;
        WriteType(writer);
        writer.WriteInt32L(dictionary.Count);
        foreach (var (key, item) in dictionary)
        {
            writer.Write(key);
            writer.Write(item);
        }
    }

    public override object Read(QelStreamReader reader)
    {
        var count = reader.ReadEntryCount();
        var dictionary = new Dictionary<K, V>(count);
        // Arguments are evaluated left to right, so each key is read before its value, as written.
        // A repeated key makes Add throw.
        for (var i = 0; i < count; i++)
            dictionary.Add(reader.Read<K>(), reader.Read<V>());
        return dictionary;
    }
}
