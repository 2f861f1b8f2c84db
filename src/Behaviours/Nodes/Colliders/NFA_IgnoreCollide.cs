namespace Keepfall.Game;

/// <summary>Lets a unit ignore or touch chosen kinds of units. Undoes earlier ignore nodes.</summary>
public sealed class NFA_IgnoreCollide : NFInstantAction
{
    public enum IgnoreType { 英雄, 砖块, 召唤物, 箭矢, 范围物体 }

    /// <summary>Defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? unitName;

    [NFParam] public List<IgnoreType>? ignoreTypes;

    /// <summary>True ignores the listed kinds, false collides with them.</summary>
    [NFParam] public bool state;

    /// <summary>Keeps the row's flags for the unit's own side.</summary>
    [NFParam] public bool onlyCheckOther;

    protected override void Run(object? arg)
    {
        if (UnitAtOrOwn(unitName) is not NFColliderUnit { nfCollider: { CanUseCollider: true } collider }) return;
        collider.IgnoreFilter(For(IgnoreType.砖块), For(IgnoreType.英雄), For(IgnoreType.箭矢), For(IgnoreType.召唤物), For(IgnoreType.范围物体), onlyCheckOther);
    }

    bool? For(IgnoreType kind) => ignoreTypes?.Contains(kind) == true ? state : null;
}
