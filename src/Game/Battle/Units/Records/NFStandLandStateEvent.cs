namespace Keepfall.Game;

/// <summary>A unit has landed on the ground or left it.</summary>
public sealed class NFStandLandStateEvent : INFSerializable
{
    public enum StateType
    {
        站立地面,
        离开地面,
    }

    public NFUnitInfo? standUnitInfo;
    public StateType stateType;

    public static NFStandLandStateEvent Create(NFUnitInfo? standUnitInfo, StateType stateType) =>
        new() { standUnitInfo = standUnitInfo, stateType = stateType };

    /// <summary>Notifies both teams when the unit has crossed the ground line.</summary>
    /// <param name="standing">The state last reported; updated here.</param>
    public static void Check(NFUnit unit, float groundLine, ref bool standing)
    {
        var height = unit.Transform.Position.Y;
        if (standing ? height <= groundLine : height >= groundLine) return;
        standing = !standing;
        var change = Create(unit.GetInfo(), standing ? StateType.站立地面 : StateType.离开地面);
        unit.team?.OnStandLandState?.Invoke(change);
        unit.team?.other?.OnStandLandState?.Invoke(change);
    }
}
