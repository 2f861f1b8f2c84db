/*
 * Covers the change to the scene named in LEVEL_NAME. That name, and in preTasks whatever a fight
 * should also wait for, must be set before Open, which dresses the screen and starts one of two
 * routines: LoadingConfig.LoadFight for a fight, LoadScene for the rest. Both report through the
 * shared request, which OnLateFrame copies to the bar and the text. LoadFight is handed Close as a
 * callback, while LoadScene calls it itself.
 */
using System.Collections;
using System.Diagnostics;

namespace Keepfall.Game;

/// <summary>The plain screen between two scenes: a picture, a tip and a progress bar.</summary>
public sealed class LoadingWidget : ZWidget<LoadingWidget>
{
    public const string HomeScene = "mainScene", LoginScene = "loginScene";

    static readonly string[] tipStr =
    [
        "英雄在战斗中消耗灵力，受到伤害都会累积必杀技进度",
        "传说技能不消耗灵力，且所有英雄都能装配",
        "英雄在战斗中消耗灵力，受到伤害都会累积必杀技进度",
    ];

    static readonly string[] fightScenes =
        [LoadingConfig.FightScene, LoadingConfig.DeadBallScene, LoadingConfig.CastleCoreScene, "fightScene3D Testing", "castleShow"];

    /// <summary>The scene that was last loaded or is being loaded.</summary>
    public static string LEVEL_NAME = "";

    /// <summary>Further loads that the next fight scene waits for.</summary>
    public static readonly List<MyLoadAsync> preTasks = [];

    /// <summary>
    /// Runs from the widget's construction, not from Open, so the logged time includes whatever
    /// lies between the two.
    /// </summary>
    readonly Stopwatch t = Stopwatch.StartNew();
    MyLoadAsync request = new();

    /// <summary>Holds the background.</summary>
    public SceneObject loadingImg = null!;

    public Slider pro = null!;
    public Text tip = null!;

    /// <summary>What is being loaded.</summary>
    public Text smallTip = null!;

    static bool LoadsFight => fightScenes.Contains(LEVEL_NAME) || LEVEL_NAME.Contains("fightScene3D newGuider");

    public override void Open()
    {
        current?.Close();
        base.Open();
        StopRoutines();
        ZUITool.instance?.HiddenStatusMask();
        // Only an empty holder gets a picture, so opening the screen again doesn't stack a second
        // one on the first.
        if (loadingImg.ChildCount == 0) Background(Pick(GamePara.GetLoadingBGList())).Create(loadingImg);
        tip.Text = Pick(tipStr);
        // Each opening gets a new request, so the progress of an earlier load can't show up in the
        // bar or the log.
        request = new();
        FightServices.Release();

        // Has to come before LoadsFight is read, because that property judges by the name that is
        // set here.
        if (ZUITool.FindTemplate("ui", "scenes", LEVEL_NAME) is null) LEVEL_NAME = HomeScene;
        // The spread copies preTasks, so the Clear that follows empties the shared list without
        // taking tasks from this load.
        StartRoutine(LoadsFight ? LoadingConfig.LoadFight(request, this, LEVEL_NAME, static (_, _) => { }, Close, [.. preTasks]) : LoadScene());
        preTasks.Clear();
    }

    protected override void OnLateFrame()
    {
        Object.MoveLast();
        pro.Part = request.progress;
        smallTip.Text = request.msg ?? "";
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        ReportLoad(nameof(LoadingWidget), t, request);
    }

    /// <summary>Logs how long a load took, or where it was when its screen closed too early.</summary>
    internal static void ReportLoad(string screen, Stopwatch watch, MyLoadAsync load)
    {
        var milliseconds = watch.ElapsedMilliseconds;
        ZLog.LogEvent("loading_end", new() { ["load_time"] = milliseconds, ["target_secne"] = LEVEL_NAME, ["load_wgt"] = screen });
        if (load.isDone) Log.Info($"Loading [{LEVEL_NAME}]耗时:{milliseconds}");
        else Log.Warning($"Loading [{LEVEL_NAME}] ended after {milliseconds} ms at {load.progress:P0}: {load.msg ?? "it hadn't begun"}");
    }

    IEnumerator LoadScene()
    {
        if (LEVEL_NAME == HomeScene) HomePreload.Keep();
        // A task whose owner doesn't exist is null here; OfType drops it below, so the load
        // doesn't wait for it.
        MyLoadAsync?[] needs = LEVEL_NAME == HomeScene
            ? [VLaunch.instance?.loadConfigPara, VLaunch.instance?.loadConfig, ZUserData.instance?.loadDataTask, ZAssetBundle.current?.CreateABUrls()]
            : [];
        LoadingConfig.LoadTask(this, request, LEVEL_NAME, CombineType.InTurn, [.. needs.OfType<MyLoadAsync>()]);
        // A finished request doesn't yet mean that the scene is active, so the active scene's name
        // is polled as well.
        yield return request;
        while (Scenes.Active != LEVEL_NAME) yield return null;
        // The new scene opens its screen in its first frame.
        yield return null;
        Close();
    }

    internal static Template Background(int number) => Assets.Load<Template>("ui", "loadingbg", "LoadingBG" + number);

    static T Pick<T>(IReadOnlyList<T> choices) => choices[Rng.Range(0, choices.Count)];
}
