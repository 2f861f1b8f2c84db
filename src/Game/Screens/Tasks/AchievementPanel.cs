/*
 * Fills the list with the player's sorted achievements, and hands its own redraw to each claim so
 * that the rows are rebuilt afterwards.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The achievements: the next goal of each chain.</summary>
public sealed class AchievementPanel : TaskPanelBase
{
    public TaskCommonItem achievementItem = null!;
    public SceneObject achieventItemParent = null!;

    public override TaskDialog.TaskType thisTaskType => TaskDialog.TaskType.成就任务;

    protected override void FlushUIFunc()
    {
        // As the callback of a claim, this can run after the panel was destroyed.
        if (Destroyed) return;
        foreach (var (row, task) in achieventItemParent.Fill(achievementItem, Sorted(Player.GetAchievementDatas()!.Values)))
        {
            row.AddGetRewardAction(_GetAchievementReward, static () => TaskDialog.current?.Close());
            row.Load(task);
        }
    }

    void _GetAchievementReward(int id, UiRect from) => Player.GetAchievementReward(id, from, FlushUIFunc);
}
