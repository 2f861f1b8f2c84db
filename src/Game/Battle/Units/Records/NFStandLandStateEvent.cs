namespace Keepfall.Game;

/// <summary>A unit has come down on the ground or left it.</summary>
public sealed class NFStandLandStateEvent : INFSerializable
{
    public enum StateType
    {
        站立地面,
        离开地面,
    }

    public NFUnitInfo? standUnitInfo;
    public StateType stateType;

    public static NFStandLandStateEvent Create(NFUnitInfo? standUnitInfo, StateType stateType) => new() { standUnitInfo = standUnitInfo, stateType = stateType };
}
