using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A task: its text, its progress, its prizes, and a button that claims them or leads to where it is done.</summary>
public class TaskCommonItem : Component
{
    const int UnderWay = 0, Done = 1;
    const float TurnTime = .3f;

    static readonly string[] statuses = ["未完成", "可领取", "已领取"];

    public VStatusController statusController = null!;
    public AwardTemp[] awardTemps = [];
    public Label title = null!, progressText = null!;
    public Button getBut = null!;
    public Slider? progressLine;

    /// <summary>The daily points that it brings.</summary>
    public Label? iconCountText;

    Action<int, UiRect>? _getRewardAction;
    int _taskId, _status;

    protected Action? SkipAction { get; private set; }

    /// <summary>A jump to where the task is done.</summary>
    protected string Path { get; private set; } = "";

    protected virtual string IdKey => "taskid";

    protected virtual string PathKey => "aimposition";

    /// <param name="skipAction">Called when the player goes to do the task.</param>
    public void AddGetRewardAction(Action<int, UiRect> getRewardAction, Action skipAction)
    {
        _getRewardAction = getRewardAction;
        SkipAction = skipAction;
    }

    public void Load(Hashtable data)
    {
        _taskId = data.GetVal(IdKey, 0);
        _status = data.GetVal("status", 0);
        Path = data.GetVal(PathKey, "");
        statusController.Apply(statuses[_status]);
        getBut.Object.Active = _status == Done || (_status == UnderWay && Path.Length > 0);

        title.Text = data.GetVal("describe", "");
        iconCountText?.Text = "X" + data.GetVal("iconCount", 0);
        var goal = data.GetVal("maxprogress", 0);
        var progress = Math.Clamp(data.GetVal("progress", 0), 0, goal);
        progressText.Text = ProgressOf(progress, goal);
        progressLine?.Max = goal;
        progressLine?.Value = progress;

        var prizes = Prize.StrToPrizeList(data.GetVal<string>("prize"));
        foreach (var (index, tile) in awardTemps.Index())
        {
            tile.Object.Active = index < prizes.Count;
            if (index >= prizes.Count) continue;
            tile.Load(Shown(prizes[index]), showCount: true);
            tile.AlreadyGet(_status > Done);
        }
    }

    /// <summary>Turns over like a card, to a task that has taken another's place.</summary>
    public void TurnOver()
    {
        Prop.ScaleY.Set(Transform, 0);
        Transform.Tween(Prop.ScaleY, 1, TurnTime);
    }

    protected override void OnWake() => getBut.Clicked += _ClickGetBut;

    protected virtual string ProgressOf(int progress, int goal) => $"{progress}/{goal}";

    protected virtual Prize Shown(Prize prize) => prize;

    protected virtual void Go()
    {
        Ui.SkipWidget(Path);
        SkipAction?.Invoke();
    }

    void _ClickGetBut()
    {
        if (_status == Done) _getRewardAction?.Invoke(_taskId, getBut.Object.Rect);
        else if (_status == UnderWay) Go();
    }
}
