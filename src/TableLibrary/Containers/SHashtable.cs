/*
 * Stores the count, then for each entry the typed key, a byte telling whether a value follows, and
 * the typed value. Reading walks the same layout, so both methods must change together.
 */
using System.Collections;

namespace DOzazuDezuded;

/// <summary>A table of keys and values of any type, each stored behind its type. It equals only itself.</summary>
public sealed class SHashtable : Hashtable, ISerializeable
{
    public byte[] _Serialize(TypeIds ids)
    {
        List<byte> bytes = [.. Int16(Count)];
        foreach (DictionaryEntry entry in this)
        {
            bytes.AddRange(SObject.Typed(entry.Key, ids));
            // A null has no type to write, so this byte stands in for it: 0 means that the next
            // key follows at once.
            bytes.Add(entry.Value is null ? (byte)0 : (byte)1);
            if (entry.Value is { } value) bytes.AddRange(SObject.Typed(value, ids));
        }
        return [.. bytes];
    }

    public object _UnSerialize(byte[] payload, TypesById types)
    {
        var position = 0;
        for (var left = Read<short>(payload, ref position); left > 0; left--)
        {
            var key = SObject.ReadTyped(payload, ref position, types)!;
            // Setting through the indexer lets a repeated key overwrite the earlier entry, where
            // Add would throw.
            this[key] = Read<byte>(payload, ref position) == 1 ? SObject.ReadTyped(payload, ref position, types) : null;
        }
        return this;
    }
}
