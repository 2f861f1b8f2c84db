namespace Keepfall.Game;

/// <summary>Lists the transforms below a unit that a <see cref="NFActionMount_Flag"/> marks with a tag.</summary>
public sealed class NFA_ActionFindFlag : NFInstantAction
{
    [NFReads<NFUnitInfo>] public string? unitName;
    [NFParam] public string flagName = "";
    [NFWrites<List<Transform>>] public string? resultsListName;

    /// <summary>Also searches inactive objects. Then only the first marker of each object counts.</summary>
    [NFParam] public bool checkHiddenObj;

    protected override void Run(object? arg)
    {
        if (resultsListName.IsNullOrEmpty() || UnitAt(unitName) is not { } target) return;
        var flags = target.Object.FindAllBelow<NFActionMount_Flag>(inactiveToo: checkHiddenObj);
        if (checkHiddenObj) flags.RemoveAll(static flag => flag != flag.Get<NFActionMount_Flag>());
        Write(resultsListName, flags.Where(flag => flag.tag == flagName).Select(static flag => flag.trans).ToList());
    }
}
