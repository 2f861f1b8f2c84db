using System.Numerics;

namespace Keepfall.Game;

/// <summary>The lasting record of a projectile.</summary>
public sealed class NFArrowInfo : NFUnitInfo
{
    List<Vector3>? _StateEffectVecs;

    /// <summary>Where the anchors of its state effects are, or were when it was destroyed. The list is refilled by each read.</summary>
    public List<Vector3> StateEffectVecs
    {
        get
        {
            if (!destroyed) RecordAnchors();
            return _StateEffectVecs ??= [];
        }
    }

    public override void DestroyInit(NFDestroyEvent? destroyEvent)
    {
        base.DestroyInit(destroyEvent);
        RecordAnchors();
    }

    /// <summary>
    /// An id that comes twice is a fault of the other client's. The events that end a projectile reach only the later one, so the earlier ends now.
    /// </summary>
    internal override void Take(NFUnit unit)
    {
        if (this.unit.Live() is { Active: true } earlier && earlier != unit && earlier.GetInfo() == this) earlier.TrueStop(isSelf: true);
        base.Take(unit);
    }

    void RecordAnchors()
    {
        if (unit.Live() is not NFArrow { stateEffectTranses: [_, ..] anchors }) return;
        (_StateEffectVecs ??= []).Clear();
        foreach (var anchor in anchors)
            if (anchor.IsLive()) _StateEffectVecs.Add(anchor.Position);
    }
}
