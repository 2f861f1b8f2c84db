namespace Keepfall.Game;

/// <summary>Adds a tag to a unit or removes it.</summary>
public sealed class NFA_OperationTag : NFInstantAction
{
    public enum OperationType { Add, Remove }

    /// <summary>Defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? targetUnit;
    [NFParam] public OperationType operationType;

    /// <summary>The tag, or a collecter that holds it.</summary>
    [NFParam] public string tagName = "";

    protected override void Run(object? arg)
    {
        if (UnitAtOrOwn(targetUnit) is not { } target || TextOrCollecter(tagName) is not { Length: > 0 } tag) return;
        if (operationType == OperationType.Add) target.AddTag(tag);
        else if (operationType == OperationType.Remove) target.RemoveTag(tag);
    }
}
