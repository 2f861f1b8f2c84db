using System.Collections;

namespace Keepfall.Game;

/// <summary>While the bubble lasts, the bar of "目标单位" shows what it can still absorb instead of that unit's health.</summary>
[Needs("目标单位")]
public sealed class NFActionMount_001561Control : UnitScript<NFServant>
{
    const int BarLayer = 100;

    QelRoutine? mainTask;
    Action? restoreBar;

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "Inited") Run(ref mainTask, MainTask(tree, Need<float>(tree, "自身可吸收血量")));
    }

    IEnumerator MainTask(NFActionTree tree, float maxHP)
    {
        do yield return null;
        while (Need<NFUnitInfo>("目标单位") is null);
        restoreBar?.Invoke();
        if (Need<NFUnitInfo>("目标单位")!.unit.Live() is not { } target) yield break;
        if (target.Object.FindBelow<NFProgressBarManager>()?.GetDefaultBar() is not { } bar) yield break;
        restoreBar = While(target, () => bar.AddReplace(BarLayer, () => maxHP, () => tree.GetDefP("吸收血量", 0f)), () => bar.Live()?.RemoveReplace(BarLayer));
    }
}
