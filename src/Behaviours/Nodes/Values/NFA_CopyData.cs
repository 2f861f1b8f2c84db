namespace Keepfall.Game;

/// <summary>Copies one value to another.</summary>
public sealed class NFA_CopyData : NFInstantAction
{
    [NFReads<object>(Needed = true)] public string fromData = "";
    [NFWrites<object>(Needed = true)] public string toData = "";

    /// <summary>A list or dictionary is copied one level deep instead of shared.</summary>
    [NFParam] public bool deepClone = true;

    protected override void Run(object? arg)
    {
        if (tree.GetCollecter(fromData) is { } from && tree.GetCollecter(toData) is { } to && from.TryCopyTo(to)) return;
        var value = tree.GetObjP(fromData);
        tree.SetObjP(toData, deepClone ? Containers.ShallowCopy(value) : value);
    }
}
