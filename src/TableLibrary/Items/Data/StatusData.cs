namespace DOzazuDezuded;

/// <summary>A status that an animated item is in.</summary>
public struct StatusData : ISerializeable, ICloneable, IEquatable<StatusData>
{
    /// <summary>What applied it: an item, or any other holder of an id.</summary>
    public IData<IID, int>? Source { get; private set; }

    /// <summary>How long it has run, in the unit of the ticks.</summary>
    public float RunTime { get; set; }

    public ItemTypeEnum? StatusType { get; set; }
    public float StatusValue { get; set; }

    /// <summary>For the host: the library never changes it.</summary>
    public float TimeRemaining { get; set; }

    public readonly int SourceID => Source?.Data ?? -1;

    public void SetSource(IData<IID, int>? source) => Source = source;

    /// <summary>The copy has no source and hasn't run yet.</summary>
    public readonly object Clone() => new StatusData { StatusType = StatusType, StatusValue = StatusValue, TimeRemaining = TimeRemaining };

    public readonly bool Equals(StatusData other) =>
        (SourceID, StatusValue, TimeRemaining, RunTime) == (other.SourceID, other.StatusValue, other.TimeRemaining, other.RunTime)
            && ReferenceEquals(StatusType, other.StatusType);

    public override readonly bool Equals(object? other) => other is StatusData status && Equals(status);

    public override readonly int GetHashCode() => HashCode.Combine(SourceID, StatusType, StatusValue, TimeRemaining, RunTime);

    public readonly byte[] _Serialize(TypeIds ids) => SerializeElements((object?[])[StatusType, StatusValue, TimeRemaining], ids);

    public object _UnSerialize(byte[] payload, TypesById types)
    {
        var position = 0;
        StatusType = ReadValue<ItemTypeEnum>(payload, ref position, types);
        StatusValue = Read<float>(payload, ref position);
        TimeRemaining = Read<float>(payload, ref position);
        return this;
    }
}
