namespace DOzazuDezuded;

/// <summary>A number that equals nothing, not even itself, so that every write of it counts as a change.</summary>
public readonly struct NonSingle(float data) : IEquatable<NonSingle>
{
    public float Data => data;

    public static implicit operator NonSingle(float data) => new(data);

    public static implicit operator float(NonSingle value) => value.Data;

    public bool Equals(NonSingle other) => false;

    public override bool Equals(object? other) => false;

    public override int GetHashCode() => data.GetHashCode();
}
