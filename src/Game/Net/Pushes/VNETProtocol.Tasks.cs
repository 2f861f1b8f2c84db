/*
 * Copies pushed progress of tasks, achievements and the battle pass into ZUserData.instance, then
 * refreshes the views that depend on it. Without a player the data is dropped. The battle pass
 * arrives as text and is checked before any of it is stored.
 */
using System.Collections;

namespace Keepfall.Game;

public sealed partial class VNETProtocol
{
    /// <summary>A daily task has changed.</summary>
    static void TaskSendMsg(Hashtable task)
    {
        ZUserData.instance?.FlushSingleTask(task);
        TaskDialog.FlushTaskData(TaskDialog.TaskType.日常任务);
    }

    /// <summary>The main task has changed.</summary>
    static void NeedFlushTask(Hashtable task) => ZUserData.instance?.SetMainTaskData(task);

    static void NeedFlushAchieve(List<Hashtable> achievements)
    {
        // Takes the first row only, so the list must not be empty.
        ZUserData.instance?.ChangeAchievement(achievements[0]);
        TaskDialog.FlushTaskData(TaskDialog.TaskType.成就任务);
    }

    static void TaskSevenDayUpdate(List<Hashtable> tasks) => ZUserData.instance?.ReplaceSevenDayTaskStatus(tasks);

    /// <summary>A mission of the battle pass has changed.</summary>
    static void WarmakeTaskSendMsg(Hashtable mission) => ZUserData.instance?.ReplaceMissionTask(mission.GetVal("taskid", 0), mission);

    /// <summary>Level, progress or coins of the battle pass have changed.</summary>
    static void FlushWarMake(object? pass)
    {
        if (ZUserData.instance is not { } player || (pass as Hashtable).GetVal("warmakes", "") is not { Length: > 0 } text) return;
        // "12,300,50" means level 12, progress 300 and 50 coins. Any other count of numbers throws
        // before the player is changed, and QelNetManager.Push logs it.
        if (ZMethodTool.Split(text, ',', 0) is not [var level, var progress, var coinAward]) throw new FormatException("three numbers belong here: " + text);
        // Compared before the assignment below, which would make both levels equal.
        var levelChanged = player.warMakeLevel != level;
        (player.warMakeLevel, player.warMakeProgress, player.warMakeCoinAward) = (level, progress, coinAward);
        MainWidget.instance?.kingOrder?.Launch();
        if (levelChanged) player.FlushWarMakesStatus(mask: false);
    }

    /// <summary>A hero challenge was unlocked.</summary>
    static void GetUnlockLevel() => ZUserData.instance?.FlushAllChallenges();
}
