namespace DOzazuDezuded;

/// <summary>A dictionary that equals only itself and is stored as the list of its keys and the list of its values.</summary>
public sealed class SDict<K, V> : Dictionary<K, V>, ISerializeable where K : notnull
{
    public byte[] _Serialize(TypeIds ids)
    {
        var keys = SerializeElements(Keys, ids);
        var values = SerializeElements(Values, ids);
        return [.. Int16(keys.Length), .. keys, .. Int16(values.Length), .. values];
    }

    public object _UnSerialize(byte[] payload, TypesById types)
    {
        var valuesStart = sizeof(short) + BitConverter.ToInt16(payload);
        var keys = UnSerializeElements<K>(payload[sizeof(short)..valuesStart], types).ToArray();
        var values = UnSerializeElements<V>(payload.AsSpan(valuesStart + sizeof(short), BitConverter.ToInt16(payload, valuesStart)).ToArray(), types).ToArray();
        for (var i = 0; i < keys.Length; i++) Add(keys[i], values[i]);
        return this;
    }
}
