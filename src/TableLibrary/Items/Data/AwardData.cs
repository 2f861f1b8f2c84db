/*
 * A prize whose value has a known type, stored as that type through WriteOwn and ReadOwn.
 */
namespace DOzazuDezuded;

public sealed class AwardData<T> : BaseAwardData
{
    public T? Data;

    public AwardData()
    {
    }

    public AwardData(T data) => Data = data;

    /// <summary>Ignores what is no T.</summary>
    public override object? DataObj
    {
        get => Data;
        set
        {
            // Null is no T either, so assigning it leaves the old value in place.
            if (value is T data) Data = data;
        }
    }

    /// <summary>
    /// Compares by value, unlike the base; a prize whose Data is null equals nothing, not even
    /// itself.
    /// </summary>
    public override bool Equals(BaseAwardData? other) => Data is not null && other?.DataObj is T data && Data.Equals(data);

    public override int GetHashCode() => Data?.GetHashCode() ?? 0;

    protected override byte[] WriteOwn(TypeIds ids) => SerializeBaseTypeData(Data, ids);

    protected override void ReadOwn(byte[] payload, ref int position, TypesById types) => Data = ReadValue<T>(payload, ref position, types);
}
