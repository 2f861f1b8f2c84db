/*
 * Holds a prize with its rate and count, and splits its storage in two. WriteCommon and ReadCommon
 * handle the rate and count, while subclasses replace WriteOwn and ReadOwn to store the prize in
 * their own way.
 */
namespace DOzazuDezuded;

/// <summary>A prize of any type.</summary>
public class BaseAwardData : TypedRecord<BaseAwardData>, IEquatable<BaseAwardData>
{
    public float Rate;
    public int Count;

    public virtual object? DataObj { get; set; }

    /// <summary>Only the very same prize is equal, whatever its rate and count.</summary>
    public virtual bool Equals(BaseAwardData? other) => other is not null && ReferenceEquals(DataObj, other.DataObj);

    public override bool Equals(object? other) => Equals(other as BaseAwardData);

    /// <summary>
    /// Hashes by identity to agree with Equals, even if the prize's class overrides GetHashCode.
    /// </summary>
    public override int GetHashCode() => DataObj is null ? 0 : System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(DataObj);

    protected override byte[] WriteCommon(TypeIds ids) => [.. Bytes(Rate), .. Bytes(Count)];

    /// <summary>
    /// The tuple is evaluated from left to right, so the rate is read before the count, as written.
    /// </summary>
    protected override void ReadCommon(byte[] payload, ref int position, TypesById types) =>
        (Rate, Count) = (Read<float>(payload, ref position), Read<int>(payload, ref position));

    protected override byte[] WriteOwn(TypeIds ids) => DataObj is null ? [] : SObject.Typed(DataObj, ids);

    protected override void ReadOwn(byte[] payload, ref int position, TypesById types) => DataObj = SObject.ReadTyped(payload, ref position, types);
}
