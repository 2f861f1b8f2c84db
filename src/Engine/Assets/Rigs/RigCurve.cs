namespace Keepfall.Engine;

/// <summary>Numbers over time. Before the first key and after the last the nearest holds.</summary>
/// <param name="Values">As many for each key as the channel has numbers, one key after the other.</param>
/// <param name="Eases">How the way from a key to the next is run.</param>
public sealed record RigCurve(float[] Times, float[] Values, RigEase[] Eases)
{
    internal static RigCurve? Read(AssetReader reader) => reader.ReadBoolean()
        ? new(reader.ReadArray(r => r.ReadSingle()), reader.ReadArray(r => r.ReadSingle()), reader.ReadArray(r => (RigEase)r.ReadByte()))
        : null;
}
