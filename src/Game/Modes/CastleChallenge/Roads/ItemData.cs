using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>
/// A unit on a road. All but its place is stored on the unit itself, where its trees and scripts read and change it. A unit that is gone reads as the
/// defaults.
/// </summary>
public sealed class ItemData(NFHarmableUnit unit)
{
    public readonly NFUnitInfo nFUnitInfo = unit.GetInfo()!;

    public readonly int weight = unit.GetDefP("roadWeight", 0);

    /// <summary>The unit's x after its last move. Roads sort and search by it, so whoever moves a unit himself updates it.</summary>
    public float x = unit.Transform.Position.X;

    /// <summary>How near a unit of the own side may be ahead of one that walks on after an attack.</summary>
    public float radius = .05f;

    public int State
    {
        get => Read(SERVANT_STATE, RoadState.None);
        set => Unit?.CreateOrSetP<NFCL_CustomInt, int>(SERVANT_STATE, value);
    }

    public NFUnitInfo? AtkTargetUnit
    {
        get => Read<NFUnitInfo?>(SERVANT_ATK_TARGET, null);
        set => Unit?.CreateOrSetP<NFCL_CustomUnit, NFUnitInfo?>(SERVANT_ATK_TARGET, value);
    }

    /// <summary>The largest gap between two bodies at which the unit stops to attack.</summary>
    public float AtkInterval => Read(SERVANT_ATK_INTERVAL, 1f);

    /// <summary>The length of its body along the road.</summary>
    public float UnitRound => Read(SERVANT_Unit_ROUND, 1f);

    /// <summary>How far above the road's middle it walks.</summary>
    public float YOffset
    {
        get => Read(SERVANT_UNIT_YOFFSET, 0f);
        set => Unit?.CreateOrSetP<NFCL_CustomFloat, float>(SERVANT_UNIT_YOFFSET, value);
    }

    /// <summary>The share of the way to its height that it covers in a step.</summary>
    public float YMoveLerp => Read(SERVANT_UNIT_YMOVE_LERP, .02f);

    /// <summary>Null once the unit is gone.</summary>
    public NFHarmableUnit? Unit => NFUnitInfoTools.CheckNoneOrDes(nFUnitInfo) ? null : nFUnitInfo.unit as NFHarmableUnit;

    /// <summary>Searches find it and monsters attack it.</summary>
    internal bool IsTarget => Unit is { IgnoreHarmState: false, tags: { } tags } && !tags.HasTag(NFFight.UnsearchableTag);

    T? Read<T>(string name, T? missing) => Unit is { } unit ? unit.GetDefP(name, missing) : missing;
}
