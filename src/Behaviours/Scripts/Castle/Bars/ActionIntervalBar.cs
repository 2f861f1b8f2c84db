using System.Collections;

namespace Keepfall.Game;

/// <summary>Stacks a second bar on a castle part's health bar: its progress towards its next action.</summary>
public abstract class ActionIntervalBar : UnitScript<NFServant>
{
    public const int Layer = 20;
    public const string BarName = "启动进度";

    /// <summary>"key" reads that value of the unit, "tree.key" that of its tree. Without such a tree, the text before the dot is the unit's key.</summary>
    protected Func<T> Source<T>(string source) where T : struct
    {
        var pieces = source.Split('.');
        if (pieces.Length > 1 && unit.actionTrees.Find(tree => tree.name == pieces[0]) is { } owner) return () => Need<T>(owner, pieces[1]);
        return () => Need<T>(pieces[0]);
    }

    protected void AddBar(Func<float> max, Func<float> current) => Life.Run(NFFight.current ?? (Component)this, WaitAddTask(max, current));

    IEnumerator WaitAddTask(Func<float> max, Func<float> current)
    {
        if (Get<NFProgressBarManager>() is not { } bars) yield break;
        while (bars.GetDefaultBar() is null) yield return null;
        var bar = bars.Add(Layer, ProgressBarType.城堡组件等待启动进度条, BarName, max, current, IsVisible);
        bar?.SetData(new object[] { "addEveryFrame", .1f });
        bar?.SetData(new object[] { "showStayTime", 300 });
    }

    bool IsVisible() => unit.ShowSliderUI && unit.showHP && NFFight.current is { fightEnd: false, showFinish: true };
}
