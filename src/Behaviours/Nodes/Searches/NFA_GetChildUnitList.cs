namespace Keepfall.Game;

/// <summary>Lists the active units that are attached to a unit. When there are none, it writes nothing.</summary>
public sealed class NFA_GetChildUnitList : NFInstantAction
{
    public enum ChildType { BUFF, 召唤物, 范围物体 }

    [NFReads<NFUnitInfo>] public string? findUnit;

    /// <summary>The exact classes to keep; all when it is empty.</summary>
    [NFParam] public List<ChildType> containsType = [];

    /// <summary>Object names below the unit, separated by dots or slashes; defaults to its buff anchor.</summary>
    [NFParam] public string? findPath;

    /// <summary>Comma-separated template ids to keep; empty keeps all.</summary>
    [NFParam] public string? findNames;
    [NFWrites<List<NFUnitInfo>>] public string? setToTarget;

    protected override void Run(object? arg)
    {
        if (RecordIfAny(findUnit)?.unit.Live() is not { } parent) return;
        var root = findPath.IsNullOrEmpty() ? parent.buffPos?.Object : ObjectPath.FindPath(parent.Object, findPath);
        var ids = findNames.IsNullOrEmpty() ? null : findNames.Split(',');
        var children = root?.FindAllBelow<NFUnit>().Select(static child => child.GetInfo()).OfType<NFUnitInfo>()
            .Where(child => (ids is null || ids.Contains(child.templateId)) && IsOfWantedKind(child)).ToList();
        if (children is [_, ..]) Write(setToTarget, children);
    }

    bool IsOfWantedKind(NFUnitInfo child) => containsType.Count == 0 || UnitOrder.KindOf(child) switch
    {
        TypeOrderType.Buff => containsType.Contains(ChildType.BUFF),
        TypeOrderType.召唤物 => containsType.Contains(ChildType.召唤物),
        TypeOrderType.范围物体 => containsType.Contains(ChildType.范围物体),
        _ => false,
    };
}
