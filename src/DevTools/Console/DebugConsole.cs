using System.Text;

namespace Keepfall.Game;

/// <summary>The developers' console: the log, newest line first, with the fight test, the fight trace and the cheats of a development server.</summary>
public sealed partial class DebugConsole : Component, IDeveloperConsole
{
    const int LongestLog = 10000;

    readonly StringBuilder logContent = new();
    Text label = null!;
    bool _isShowObj = true, logChanged;

    public ScrollView scrollRect = null!;

    /// <summary>The part that only the expanded console shows.</summary>
    public SceneObject panel = null!;

    public Button openBtn = null!, closeBtn = null!, clearBtn = null!, hiddenBtn = null!, testBtn = null!;
    public Button fightTestBtn = null!, traceBtn = null!, hiddenObjBtn = null!, threeFightButton = null!;

    /// <summary>Shown and hidden by <see cref="hiddenObjBtn"/>, together with the delay on the game's own screens.</summary>
    public List<SceneObject> hiddenTargets = [];

    public static void Test() => Log.Info("Test!!!");

    public static void OnThreeFight() => NewPveManager.OpenTestDialog();

    /// <param name="str1">The message.</param>
    /// <param name="str2">Its stack trace.</param>
    public void MyLog(string str1, string str2, LogKind type)
    {
        logContent.Insert(0, type == LogKind.Error ? $"<color=red>{str1}\n{str2}</color>\n\n" : str1 + "\n\n");
        logChanged = true;
        if (logContent.Length > LongestLog) ClearLog();
    }

    public void ClearLog()
    {
        logContent.Clear();
        logChanged = true;
    }

    public void OpenConsole() => Expand(true);

    public void CloseConsole() => Expand(false);

    public void Hidden() => Object.Active = false;

    public void ButtonDrag(PointerEvent _data)
    {
        if (Get<Canvas>()!.Root.Camera?.ScreenToLocal(Transform, _data.Position, out var point) == true)
            openBtn.Transform.Position = Transform.PointToWorld(point.WithZ());
    }

    public void TestFight()
    {
        if (ZUserData.instance?.userInfo is null)
        {
            Toast("请先登录");
            return;
        }
        ZUITool.instance!.StartRoutine(FightTest.StartTest(100009, 100005));
        Hidden();
    }

    /// <summary>Starts the trace of the running and later fights, or ends it and writes it to a file with a list of the units.</summary>
    public void ToggleTrace()
    {
        FightLog.Tracing = !FightLog.Tracing;
        ShowTrace();
        if (FightLog.Tracing) return;
        NFFight.DebugUnitList();
        Toast("追踪已保存，路径见日志");
    }

    public void OnClickIM(string msg)
    {
        if (msg.Length == 0) Toast("消息为空");
    }

    public void ClickBlog() => ZUITool.instance?.MyUserInfo(UserInfoType.Battle);

    protected override void OnWake()
    {
        label = scrollRect.Content.Get<Text>()!;
        var drags = openBtn.Object.Add<DragRelay>();
        drags.Dragged = ButtonDrag;
        fightTestBtn.Clicked += TestFight;
        traceBtn.Clicked += ToggleTrace;
        ShowTrace();
        // The button follows the pointer, so every drag also ends as a click on it.
        openBtn.Clicked += () => Expand(!drags.Moved);
        closeBtn.Clicked += CloseConsole;
        clearBtn.Clicked += ClearLog;
        hiddenBtn.Clicked += Hidden;
        testBtn.Clicked += Test;
        hiddenObjBtn.Clicked += _OnClickHiddenObjBtn;
        threeFightButton.Clicked += OnThreeFight;
        BindCheats();
        DebugLogManager.logReceived += MyLog;
        CloseConsole();
    }

    protected override void OnFrame()
    {
        if (!logChanged || !panel.Active) return;
        logChanged = false;
        label.Text = logContent.ToString();
    }

    protected override void OnDestroy() => DebugLogManager.logReceived -= MyLog;

    static void Toast(string text) => ZUITool.instance?.ShowMessage(text);

    void ShowTrace() => traceBtn.Object.FindBelow<Text>(inactiveToo: true)!.Text = FightLog.Tracing ? "结束追踪" : "追踪战斗";

    void Expand(bool expanded)
    {
        panel.Active = expanded;
        openBtn.Object.Active = !expanded;
    }

    void _OnClickHiddenObjBtn()
    {
        _isShowObj = !_isShowObj;
        ZUserData.instance?.isShowNetDelay = _isShowObj;
        foreach (var target in hiddenTargets) target.SetActiveWithCheck(_isShowObj);
    }

    sealed class DragRelay : Component, IPointerDown, IDrag
    {
        [RunTime] public Action<PointerEvent>? Dragged;

        /// <summary>Since the last press.</summary>
        public bool Moved { get; private set; }

        public void OnPointerDown(PointerEvent e) => Moved = false;

        public void OnDrag(PointerEvent e)
        {
            Moved = true;
            Dragged?.Invoke(e);
        }
    }
}
