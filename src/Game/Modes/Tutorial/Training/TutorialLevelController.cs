using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Runs a training level in its fight: shows the tasks while the fight stands still, follows them, and judges the level. Other fights don't wake it.
/// </summary>
public sealed partial class TutorialLevelController : QelSingleton<TutorialLevelController>
{
    const int UsualTime = 300;

    /// <summary>What counts the tasks, also beyond their targets.</summary>
    internal readonly List<TaskWatch> Watches = [];

    /// <summary>Without the kinds that only set up the level.</summary>
    public TaskData[] taskDatas = [];

    /// <summary>Seconds from the fight screen to the list of tasks.</summary>
    [RunTime] public float waitTime = 1;

    bool everyTaskFialdOver;
    float began;

    /// <summary>Raised soon after the list was closed and the fight runs.</summary>
    public event QelEvent? OnChangeTime;

    /// <summary>Seconds that the level lasts; null in other fights.</summary>
    [RunTime] public int? FightTime { get; private set; }

    /// <summary>Seconds since the list was closed.</summary>
    public float Elapsed => Math.Max(0, Clock - began);

    static float Clock => NFFightSync.current?.startCountdown ?? 0;

    static Hashtable? Level => ZUserData.instance?.fightData is { type: GamePara.FIGHT_TYPE_TUTORIAL, tutorial: { } level }
        ? GamePara.tutorialHashtableConfig.GetValueOrDefault($"{level.roleid}_{level.levelid}")
        : null;

    public static string GetSkillNameByID(int skill) => GamePara.GetSkillConfig(skill, canNull: true).GetVal("name", "");

    public static string GetCastleNameByID(int part) => GamePara.GetCastleParts(part, canNull: true).GetVal("name", "");

    protected override void OnStart()
    {
        if (Level is not { } level) return;
        LoadData(level);
        StartRoutine(CheckTask(level.GetVal("wound", "")));
    }

    protected override void OnFrame()
    {
        if (TutorialLevelWidget.instance is not { } screen) return;
        TaskData? changed = null;
        foreach (var task in taskDatas)
        {
            if (!task.needUpdate) continue;
            task.needUpdate = false;
            changed = task;
        }
        if (changed is null) return;
        screen.SetTask(taskDatas);
        screen.ShowProgress(changed.ProgressText());
    }

    void LoadData(Hashtable level)
    {
        var tasks = ZMethodTool.Split(level.GetVal("tasks", ""), ',', 0).Select(GamePara.tutorialTaskTempConfig.GetValueOrDefault).OfType<Hashtable>()
            .Select(static row => new TaskData(row, GetSkillNameByID, GetCastleNameByID)).ToArray();
        FightTime = Array.Find(tasks, static task => task.taskType is TaskKind.TimedKill or TaskKind.FightTime)?.Number(0) ?? UsualTime;
        everyTaskFialdOver = Array.Exists(tasks, static task => task.taskType == TaskKind.AnyFailureLoses);
        taskDatas = Array.FindAll(tasks, static task => task.kind is not null);
    }

    IEnumerator CheckTask(string wound)
    {
        while (GameWidget.instance is null || NFFight.current is not { startCloseMask: true }) yield return null;
        GameWidget.instance.OnClickExit += OnClickExit;
        // An opening scene opens it at its end.
        if (NoviceInChallenge.Current is null) ZUITool.instance?.OpenWidget<TutorialLevelWidget>();
        while (TutorialLevelWidget.instance is null) yield return null;
        yield return new WaitSeconds(waitTime);

        Pause(true);
        yield return new WaitSeconds(1);
        TutorialLevelWidget.instance?.OpenBackTasks(taskDatas);
        var pupil = NFController.current!.role!;
        var opponent = (NFRole)pupil.team!.otherRoles.First!.Value;
        WoundingCard.Lend(wound, pupil, opponent);
        // Nobody waits for the card that he came to learn.
        foreach (var skill in pupil.skillInfos) skill.nowCdTime = 0;
        foreach (var task in taskDatas) StartRoutine(CheckTask_Element(task, pupil, opponent));
        while (TutorialLevelWidget.instance is { backTaskButtonClicked: false }) yield return null;
        yield return new WaitSeconds(1.5f);

        var fight = NFFight.current!;
        fight.isMissionUIEffectEnd = true;
        WatchHeroes();
        began = Clock;
        Pause(false);
        StartRoutine(ChangeTime());
        while (NFFightSync.current is not null && Elapsed < FightTime) yield return null;
        CheckResult(timeOver: true);
    }

    static void Pause(bool on) => QelFixedUpdateManager.current?.newGuiderTimeScale = on ? 0 : 1;

    IEnumerator CheckTask_Element(TaskData task, NFRole pupil, NFRole opponent)
    {
        yield return null;
        var watch = new TaskWatch(task, pupil, opponent);
        Watches.Add(watch);
        while (watch.Outcome is null)
        {
            watch.Look();
            yield return null;
            // A shot that still flies can't change a level that is decided.
            if (Won is not null) yield break;
        }
        task.complete = watch.Outcome;
        CheckResult(watch.DecidesLevel);
    }

    IEnumerator ChangeTime()
    {
        yield return new WaitSeconds(.5f);
        OnChangeTime?.Invoke();
    }
}
