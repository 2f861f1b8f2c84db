using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The strip with the main task, at home and on the exploration map. A click claims it or leads to where it is done.</summary>
public sealed class NewPveTask : Component
{
    const int AllDoneText = 1159;

    /// <summary>Seconds for which the finger points at the strip, and without a touch before it does so by itself.</summary>
    const float FingerTime = 4.5f, IdleTime = 10;

    /// <summary>Degrees to which the picture of a finished task turns.</summary>
    const float Wobble = 30;

    public const int UnderWay = 0, Done = 1, AllDone = 2;

    static readonly string[] statuses = ["Normal", "Complete", "NoTask"];

    /// <summary>The finger has shown in this run.</summary>
    [RunTime] static bool _showFinger;

    public VStatusController statusController = null!;
    public FingerEffect fingerEffect = null!;
    public AwardIcon awardIcon = null!;
    public Label texTitle = null!, texName = null!, texProgress = null!, texNoTask = null!;
    public TaskUnlockSystem? taskUnlockSystem;
    public UiRect effectImg = null!;
    public Image imgProgress = null!;

    /// <summary>Where a click claims the task's prize.</summary>
    public UiRect getPrizeRect = null!;

    /// <summary>The screen that the strip is on.</summary>
    public SystemType inWidget;

    Tween _tween;
    string _aimposition = "";
    float _hasTime, _lastTouchTime;

    /// <summary>A claim waits for its answer.</summary>
    bool _isClick;

    public int status { get; private set; }

    /// <summary>The exploration's first map isn't left behind yet, so the player may need a hint.</summary>
    static bool IsBeginner => Player.SystemIsUnlock(SystemType.关卡) && Player.exploreTiLi.GetVal("max_map_id", 0) < 2;

    /// <param name="judgeUnlock">Hides the strip until the main task is unlocked.</param>
    public void Load(bool judgeUnlock = true)
    {
        if (Destroyed) return;
        var task = Player.GetMainTaskData();
        Object.Active = task is not null && (!judgeUnlock || Player.SystemIsUnlock(SystemType.主线任务));
        if (task is null) return;
        status = task.GetVal("status", 0);
        _aimposition = task.GetVal("aimposition", "");
        var (progress, goal) = NewTaskItem.ProgressOf(task);
        texTitle.Text = $"主线 {task.GetVal("id", 0)}";
        texName.Text = task.GetVal("describe", "");
        texProgress.Text = $"{progress}/{goal}";
        imgProgress.FillAmount = (float)progress / goal;
        texNoTask.Text = Language.Get(AllDoneText);
        taskUnlockSystem?.Load(task);
        if (Prize.StrToPrizeList(task.GetVal<string>("prize")) is [var first, ..])
        {
            var prize = TaskCommonItem2.ShownPrize(first);
            awardIcon.Load(prize.itemId, prize.count, showCount: true);
        }
        _FlushStatus();
        if (Novice.JudgeNoviceIsNotRunning() && (status == Done || (status == UnderWay && !_showFinger && inWidget == SystemType.主界面))) _FingerAnim(FingerTime);
        else StopFinger();
    }

    public void ClickGetPrize()
    {
        if (_isClick) return;
        if (status == AllDone) Ui.ShowMessage(Language.Get(AllDoneText));
        else if (status == Done)
        {
            _isClick = true;
            Player.GetMainTaskReward(Object.Rect, Claimed, () => _isClick = false);
        }
        else if (_aimposition.Length > 0 && Novice.JudgeNoviceIsNotRunning())
        {
            if (inWidget == SystemType.空 || ZUITool.ToSkipInfo(_aimposition).systemType == inWidget) Ui.SkipWidget(_aimposition);
            else Ui.PushOldAndSkipNewWidget(inWidget, _aimposition);
        }
    }

    public void ClickOpenTask() => MainTaskDialog.OpenMainTaskDialog(ClickGetPrize);

    /// <summary>Points at the strip until the time is over, the player does something or a guide begins.</summary>
    public void _FingerAnim(float showTime)
    {
        _showFinger = true;
        if (_hasTime <= 0)
        {
            fingerEffect.LoadContent("", -1);
            fingerEffect.PlayAnim();
        }
        _hasTime = Math.Max(_hasTime, showTime);
    }

    protected override void OnFrame()
    {
        if (Keys.AnyDown || Pointer.WentDown(PointerButton.Left) || !Novice.JudgeNoviceIsNotRunning())
        {
            StopFinger();
            _lastTouchTime = 0;
            return;
        }
        if (_hasTime > 0)
        {
            _hasTime -= Time.Delta;
            if (_hasTime <= 0) StopFinger();
            return;
        }
        _lastTouchTime += Time.Delta;
        if (_lastTouchTime > IdleTime && IsBeginner && Novice.JudgeNoviceIsNotRunning() && Ui.IsAllSCanvasHidden()) _FingerAnim(float.MaxValue);
    }

    protected override void OnDisable() => StopFinger();

    void Claimed()
    {
        _isClick = false;
        Load();
        NewPveWidget.instance?.JudgeSevenDayTask();
    }

    void _FlushStatus()
    {
        statusController.Apply(statuses[status]);
        _tween.Stop();
        Prop.Angle.Set(effectImg, 0);
        if (status != Done) return;
        _tween = Tween.InOrder(Turn(Wobble, .5f), Turn(-Wobble, 1), Turn(0, .5f)).Repeat();

        Tween Turn(float angle, float seconds) => effectImg.Tween(Prop.Angle, angle, seconds).With(Ease.Linear);
    }

    void StopFinger()
    {
        _hasTime = 0;
        fingerEffect.StopAnim();
    }
}
