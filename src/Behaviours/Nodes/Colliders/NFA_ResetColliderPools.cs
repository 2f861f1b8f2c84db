namespace Keepfall.Game;

/// <summary>Clears a unit's contact history, so that those contacts are reported again.</summary>
public sealed class NFA_ResetColliderPools : NFInstantAction
{
    public enum RemoveType { 移除全部, 移除指定目标, 移除指定类型 }

    public enum CheckType { 英雄, 箭矢, 召唤物, 范围物体, 砖块 }

    [NFParam] public RemoveType removeType;
    [NFReads<NFUnitInfo>(Needed = true)] public string targetUnit = "";

    /// <summary>For 移除指定目标: the unit whose contact is cleared.</summary>
    [NFReads<NFUnitInfo>] public string? removeUnit;

    /// <summary>For 移除指定类型: the kinds of units whose contacts are cleared.</summary>
    [NFParam] public List<CheckType>? checkTypeList;

    /// <summary>For 移除全部: leaves the other colliders' histories as they are.</summary>
    [NFParam] public bool onlyRemoveSelf;

    protected override void Run(object? arg)
    {
        if (UnitAt(targetUnit) is not NFColliderUnit { nfCollider: var own }) return;
        NFCollider[] partners = removeType switch
        {
            RemoveType.移除全部 => [.. own.hasTriggers],
            RemoveType.移除指定目标 when UnitAt(removeUnit) is NFColliderUnit other => [other.nfCollider],
            RemoveType.移除指定类型 => [.. own.hasTriggers.Where(partner => KindOf(partner.Owner.Live()) is not { } kind || checkTypeList?.Contains(kind) == true)],
            _ => [],
        };
        foreach (var partner in partners)
        {
            Forget(own, partner);
            if (!onlyRemoveSelf || removeType != RemoveType.移除全部) Forget(partner, own);
        }
    }

    static void Forget(NFCollider collider, NFCollider partner)
    {
        collider.hasTriggers.Remove(partner);
        collider.lastColliders.Remove(partner);
    }

    static CheckType? KindOf(NFUnit? partner) => partner switch
    {
        NFArrow => CheckType.箭矢,
        NFRole or NFEnemy => CheckType.英雄,
        NFServant => CheckType.召唤物,
        NFStage => CheckType.砖块,
        NFRangeItem => CheckType.范围物体,
        _ => null,
    };
}
