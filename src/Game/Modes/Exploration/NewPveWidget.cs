namespace Keepfall.Game;

/// <summary>The screen of the exploration.</summary>
[Placeholder("exploration")]
public sealed class NewPveWidget : ZWidget<NewPveWidget>, IJumpTarget
{
    /// <summary>How the last fight went: 1 won, 2 lost, 0 none.</summary>
    [OfPlayer] public static int fightResult;

    public NewPveTask? task;
    public NewPveMap? pveMap;

    /// <summary>The place that the map scrolls to as soon as it has loaded.</summary>
    [RunTime] public PveGoal skipTarget;

    public void Arrive(SystemType system, string[] parameters)
    {
        var goal = (PveGoal)(parameters.Number() ?? 0);
        skipTarget = goal > PveGoal.Levels ? goal : PveGoal.None;
        if (ZUITool.instance is not { } ui) return;
        if (goal == PveGoal.StarPrizes) ui.ShowDialog("NewPveStarPrizeDialog");
        if (goal != PveGoal.Levels) return;
        ui._PushOldWidget(system);
        ui.ShowWidget("NewPveLevelsWidget");
        JRedPointTools.SetRedPointModuleSpecialAndUpdateEvent(RedPointModuleType.关卡新章节解锁红点, false);
    }
}
