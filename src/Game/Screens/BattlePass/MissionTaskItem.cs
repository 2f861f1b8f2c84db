/*
 * Fits a battle pass mission into the common task row. LoadMission translates the mission's keys
 * into those that the row reads, and keeps the table for later clicks. A claim marks that table as
 * taken and redraws the list; a swap asks first, then has Player replace the task and turns the
 * row over.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A task of the battle pass. One of the week can be swapped for another while it is under way.</summary>
public sealed class MissionTaskItem : TaskCommonItem
{
    /// <summary>
    /// Taken is a value of "is_complete" and Weekly one of "task_type"; that both are 2 is no link
    /// between them.
    /// </summary>
    const int SwapText = 1050, ProgressText = 1051, TakenText = 1054, SwappedText = 1055, Taken = 2, Weekly = 2;

    public Button changeBut = null!;

    Hashtable _data = [];

    public int taskId => _data.GetVal("id", 0);

    /// <param name="data">A mission as the player's data has it.</param>
    public void LoadMission(Hashtable data)
    {
        _data = data;
        var status = data.GetVal("is_complete", 0);
        // Mind the names: the mission's "progress" is the goal and goes to "maxprogress", while
        // "current_progress" is how far the player has come.
        Load(new()
        {
            ["taskid"] = taskId,
            ["status"] = status,
            ["describe"] = data["describe"],
            ["progress"] = data["current_progress"],
            ["maxprogress"] = data["progress"],
            ["prize"] = data["prize_num"],
            ["aimposition"] = data["tiaozhuan"],
        });
        changeBut.Object.Active = status == 0 && data.GetVal("task_type", 0) == Weekly;
    }

    public void SayTaken() => Ui.ShowMessage(Language.Get(TakenText));

    protected override void OnWake()
    {
        base.OnWake();
        AddGetRewardAction(Claim, static () => { });
        changeBut.AddListener(_ClickChangeBut);
    }

    protected override string ProgressOf(int progress, int goal) => Language.Get(ProgressText, progress, goal);

    void Claim(int id, UiRect from)
    {
        // Held in a local, because the row may be loaded with another task before the answer
        // comes.
        var mission = _data;
        Player.GetMissionTaskReward(id, mission.GetVal("task_type", 0), from, () =>
        {
            mission["is_complete"] = Taken;
            MissionWidget.instance?.missionTaskUI.FlushAllTask();
        });
    }

    void _ClickChangeBut()
    {
        var cost = GamePara.flushMissionWeekTaskCost;
        if (Player.UserFieldEnoughAndNeedDialog(UserDataFieldType.钻石, cost))
            Ui.DialogOpen(Language.Get(SwapText, cost), () => Player.ReplaceMissionWeeklyTask(taskId, Swapped), cancelBtn: true);
    }

    /// <summary>The row already has the new task.</summary>
    void Swapped()
    {
        Shopping.FlushWallet();
        Ui.ShowMessage(Language.Get(SwappedText));
        // The row may be gone by now; the wallet and the message don't depend on it.
        this.Live()?.TurnOver();
    }
}
