/*
 * Turns an item into bytes and back. The bytes hold the type id of the class, the item's id, a
 * SlotBlock mark and a framed run of slots, each a type id followed by its value. A class with
 * values beside its slots overrides both instance methods, appends with SerializeAppendData after
 * the base's bytes, and reads with UnSerializeAppedData after the base has read. The shared
 * position carries each reader to where the next one starts, so the order of reading must be that
 * of writing.
 */
namespace DOzazuDezuded;

public abstract partial class BaseItem
{
    /// <summary>Marks a block of slots, and one of the values that a class appends.</summary>
    const byte SlotBlock = 1, AppendedBlock = 0;

    public static byte[] Serialize(BaseItem item, TypeIds ids) => item.Serialize(ids);

    /// <returns>Null if the bytes name no class of items.</returns>
    public static BaseItem? UnSerialize(byte[] payload, TypesById types)
    {
        var position = 0;
        var type = types[Read<short>(payload, ref position)];
        if (type is null or { IsAbstract: true } || !type.IsAssignableTo(typeof(BaseItem))) return null;
        var item = (BaseItem)Create(type);
        item.UnSerialize(payload, ref position, types);
        return item;
    }

    /// <summary>
    /// Empty slots are left out, so on reading they keep what the constructor gave them.
    /// </summary>
    protected virtual byte[] Serialize(TypeIds ids)
    {
        var own = GetDataTypeID(ids, GetType());
        List<byte> block = [];
        foreach (var (type, slot) in slots)
        {
            if (slot.Value is { } value) block.AddRange([.. Bytes(GetDataTypeID(ids, type)), .. SerializeBaseTypeData(value, ids)]);
        }
        return [.. Bytes(own), .. Bytes(_ID), SlotBlock, .. Framed([.. block])];
    }

    /// <summary>Fills the slots without a check or a callback.</summary>
    protected virtual void UnSerialize(byte[] payload, ref int position, TypesById types)
    {
        // The id also has a slot.
        Read<int>(payload, ref position);
        if (Read<byte>(payload, ref position) != SlotBlock) return;
        // Lets the id's setter take the stored id without its checks and without entering it in
        // _ID_HS; the finally block restores the checks even if a value can't be read.
        serializing = true;
        try
        {
            // The operands run from left to right, so the length is added to the position after
            // it: with the length 20 at position 7, position becomes 11 and end 31.
            var end = Read<int>(payload, ref position) + position;
            while (position < end)
            {
                var type = types[Read<short>(payload, ref position)];
                if (type is null || !slots.TryGetValue(type, out var slot)) throw new InvalidOperationException($"{GetType().Name} has no slot {type}");
                slot.Value = UnSerializeBaseTypeData(payload, slot.ValueType, ref position, types);
            }
        }
        finally
        {
            serializing = false;
        }
    }

    /// <summary>Appends the values that a class stores beside its slots.</summary>
    protected static byte[] SerializeAppendData(byte[] payload, TypeIds ids, params object?[] values) =>
        [.. payload, AppendedBlock, .. Int16(values.Length),
            .. values.SelectMany(value => value is null ? [0] : (byte[])[1, .. SerializeBaseTypeData(value, ids)])];

    /// <summary>
    /// The expected types must match the appended values in number and order. Without an appended
    /// block all results are null, as is each value marked with 0.
    /// </summary>
    protected static object?[] UnSerializeAppedData(byte[] payload, ref int position, TypesById types, params Type[] expected)
    {
        var values = new object?[expected.Length];
        if (Read<byte>(payload, ref position) != AppendedBlock) return values;
        if (Read<short>(payload, ref position) != expected.Length) throw new InvalidOperationException("UnSerializeAppedData:序列化的数据和解析的数据长度不一致");
        for (var i = 0; i < values.Length; i++)
        {
            if (Read<byte>(payload, ref position) != 0) values[i] = UnSerializeBaseTypeData(payload, expected[i], ref position, types);
        }
        return values;
    }
}
