namespace Keepfall.Game;

/// <summary>Lets one unit's health bar show another's health until the tree leaves the node, which doesn't stop by itself.</summary>
public sealed class NFA_ReplaceHPUI : NFActionParam
{
    const int Layer = 99;

    /// <summary>The unit whose bar is used, and the unit whose health it shows.</summary>
    [NFReads<NFUnitInfo>] public string? replaceUnit, bindHPUnit;

    public override void MyStart(object? arg)
    {
        base.MyStart(arg);
        if (UnitAt(bindHPUnit) is not NFHarmableUnit shown) return;
        if (UnitAt(replaceUnit)?.Object.FindBelow<NFProgressBarManager>()?.GetDefaultBar() is not { } bar) return;
        if (bar.AddReplace(Layer, () => shown.maxHp, () => shown.hp)) Life.OnEitherEnd(shown.Life, () => bar.RemoveReplace(Layer));
    }
}
