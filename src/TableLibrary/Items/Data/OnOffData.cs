/*
 * Describes a switch by how it fires, whether it reverses and which ids it fires. It is stored as
 * three single bytes followed by the ids, without a count.
 */
namespace DOzazuDezuded;

/// <summary>What a switch does.</summary>
public struct OnOffData : ISerializeable, IEquatable<OnOffData>
{
    public TriggerType triggerType;

    /// <summary>Whether it goes back after its end.</summary>
    public bool canReverse;

    /// <summary>Whether it shows first, once it is read.</summary>
    public bool startTriggerShowType;

    int[]? ids;

    /// <summary>
    /// A default struct has no array, so the getter creates an empty one on first use.
    /// </summary>
    public int[] triggerIDs
    {
        get => ids ??= [];
        set => ids = value;
    }

    /// <summary>What it shows first takes no part.</summary>
    public bool Equals(OnOffData other) =>
        triggerType == other.triggerType && canReverse == other.canReverse && triggerIDs.AsSpan().SequenceEqual(other.triggerIDs);

    public override bool Equals(object? other) => other is OnOffData data && Equals(data);

    /// <summary>
    /// The length stands in for the ids: [1, 2] and [2, 1] share a hash but aren't equal.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(triggerType, canReverse, triggerIDs.Length);

    public byte[] _Serialize(TypeIds ids) => [(byte)triggerType, .. Bytes(canReverse), .. Bytes(startTriggerShowType), .. triggerIDs.SelectMany(Bytes)];

    public object _UnSerialize(byte[] payload, TypesById types)
    {
        var position = 0;
        triggerType = Read<TriggerType>(payload, ref position);
        canReverse = Read<byte>(payload, ref position) != 0;
        startTriggerShowType = Read<byte>(payload, ref position) != 0;
        // The ids fill the rest of the payload, so their number follows from its length: 11 bytes
        // less the 3 already read leave 8, which is 2 ids.
        triggerIDs = new int[(payload.Length - position) / sizeof(int)];
        for (var i = 0; i < triggerIDs.Length; i++) triggerIDs[i] = Read<int>(payload, ref position);
        return this;
    }
}
