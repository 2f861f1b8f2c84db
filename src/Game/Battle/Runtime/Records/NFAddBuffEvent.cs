namespace Keepfall.Game;

/// <summary>A buff was put on a unit, or has ended there.</summary>
public sealed class NFAddBuffEvent : INFSerializable
{
    public NFUnitInfo? buffInfo;
    public NFUnitInfo? addToInfo;

    public static NFAddBuffEvent Create(NFUnitInfo? buffInfo, NFUnitInfo? addToInfo) => new() { buffInfo = buffInfo, addToInfo = addToInfo };
}
