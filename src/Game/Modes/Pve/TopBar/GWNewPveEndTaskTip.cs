using System.Collections;

namespace Keepfall.Game;

/// <summary>Lists what wins and what loses a level while its fight begins.</summary>
public sealed class GWNewPveEndTaskTip : Component
{
    const float OpenTime = .5f, Pause = .3f;

    public GWNewPveEndTaskContent endTaskContent = null!;
    public SceneObject endTaskList = null!;
    public CanvasGroup canvasGroup = null!;

    /// <param name="tasks">The ids of the level's conditions. Those that only end it aren't listed.</param>
    public void Load(IEnumerable<int> tasks)
    {
        EndTaskData[] goals = [.. from id in tasks
            where GamePara.pveCondition.ContainsKey(id)
            let task = new EndTaskData(GamePara.pveCondition[id])
            where task.type != EndTaskType.End
            select task];
        foreach (var (index, (line, goal)) in endTaskList.Fill(endTaskContent, goals).Index()) line.Load(index + 1, goal);
        StartRoutine(StartAnim());
    }

    /// <summary>Opens one line after the other.</summary>
    IEnumerator StartAnim()
    {
        while (NFFight.current is { startCloseMask: false }) yield return null;
        foreach (var line in endTaskList.Children.ToArray())
        {
            line.Transform.Tween(Prop.ScaleX, 1, OpenTime);
            yield return new WaitSeconds(Pause);
        }
    }

    public void CloseAnim() => canvasGroup.FadeOut(OpenTime).WhenDone(Object.Destroy);
}
