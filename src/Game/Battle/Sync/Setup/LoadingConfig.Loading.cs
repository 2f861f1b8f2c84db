using System.Collections;

namespace Keepfall.Game;

/// <summary>What the loading screens run: loading a scene, preloading a fight, and waiting until it has begun.</summary>
public static partial class LoadingConfig
{
    const string CantStartText = "战斗数据有误，无法开始战斗";

    /// <summary>Seconds without any progress after which a fight's load is given up.</summary>
    const float LongestStall = 30;

    /// <summary>The share of a fight's progress that its scene takes; the rest is the preload.</summary>
    const float SceneShare = .1f;

    /// <summary>The percent reported for a finished load; 100 means that the fight has started.</summary>
    const int LoadedPercent = 95;

    /// <summary>Loads a fight and opens its screen once it runs. When it can't be loaded or started, the player is told and taken home.</summary>
    /// <param name="self">The loading screen; the routines run on it.</param>
    /// <param name="ReadyProgressCB">Gets a result code and the loading percent by user id.</param>
    /// <param name="Close">Closes the loading screen.</param>
    public static IEnumerator LoadFight(
        MyLoadAsync request, Component self, string levelName, Action<int, object?> ReadyProgressCB, Action Close, params MyLoadAsync[] customTasks)
    {
        var onlyLooksOn = Player.isReplay || Player.isWatch || Player.isQuickly;
        var alone = RunsAlone(Player.fightType);
        var previous = NFFight.current;
        self.StartRoutine(LoadFight2(request, self, levelName, customTasks));
        self.StartRoutine(alone || onlyLooksOn ? ShowProgress(request, ReadyProgressCB) : SendProgress(request, ReadyProgressCB));

        var (shown, stalled) = (request.progress, 0f);
        while (!request.isDone && stalled < LongestStall)
        {
            yield return null;
            stalled = request.progress == shown ? stalled + Time.Delta : 0;
            shown = request.progress;
        }
        // The scene changes in the next frame, and its fight starts in that frame or never.
        if (request.isDone) yield return null;
        if (NFFight.current is not { isStarted: true } fight || fight == previous)
        {
            Log.Error(request.isDone ? "The fight didn't start." : $"Loading the fight stopped at \"{request.msg}\".");
            ZUITool.instance?.ShowMessage(CantStartText);
            Close();
            VLaunch.LoadLevel(LoadingWidget.HomeScene);
            yield break;
        }

        if (fight.fightType == GamePara.FIGHT_TYPE_CASTLE_CORE) ZUITool.instance?.OpenWidget<CastleCoreWidget>();
        else ZUITool.instance?.SkipWidget(SystemType.战斗);
        if (!alone) ReportProgress(100, ReadyProgressCB);
        while (!onlyLooksOn && FrameSync.current is { beginRec: false } && !fight.fightEnd) yield return null;
        fight.startCloseMask = true;
        Close();
    }

    /// <summary>Loads the scene, preloads the fight's assets and then changes to the scene, as one progress.</summary>
    public static IEnumerator LoadFight2(MyLoadAsync request, Component self, string levelName, params MyLoadAsync[] customTasks)
    {
        var scene = new MyLoadAsync();
        var activate = LoadTask(self, scene, levelName, CombineType.Slowest, customTasks);
        yield return self.StartRoutine(Follow(scene, request, 0, SceneShare));
        FightServices.Renew();
        yield return self.StartRoutine(Follow(NFSkillAllManager.current!.Load(Player.fightData!), request, SceneShare, 1 - SceneShare));
        activate();
        request.progress = 1;
        request.isDone = true;
    }

    /// <summary>Loads a scene together with other loads.</summary>
    /// <param name="type">With <see cref="CombineType.InTurn"/> the scene changes as soon as all are done.</param>
    /// <returns>An action that activates the loaded scene.</returns>
    public static Action LoadTask(Component self, MyLoadAsync totalRequest, string levelName, CombineType type, params MyLoadAsync[] customTasks)
    {
        if (ZUITool.instance is { } ui)
            foreach (var dialog in ui.SCanvas.Object.Children)
                if (dialog.Name == nameof(InviteWarDialog)) dialog.Destroy();
        var scene = new MyLoadAsync();
        self.StartRoutine(LoadScene(scene, levelName));
        self.StartRoutine(CombinLoadAsyncTask(totalRequest, type, type == CombineType.InTurn ? Activate : null, [.. customTasks, scene]));
        return Activate;

        // A logout during the load changes the target.
        void Activate()
        {
            if (LoadingWidget.LEVEL_NAME == levelName) Scenes.Load(levelName);
        }
    }

    /// <summary>Shows several loads as one, and calls back when all are done.</summary>
    public static IEnumerator CombinLoadAsyncTask(MyLoadAsync totalRequest, CombineType type, Action? callback, params MyLoadAsync[] customTasks)
    {
        MyLoadAsync? shown = null;
        while (customTasks.Where(load => !load.isDone).ToArray() is [var first, ..] running)
        {
            var load = type == CombineType.InTurn ? first : running.MinBy(load => load.progress)!;
            totalRequest.msg = load.msg;
            // When the bar changes to a load that is already under way, it climbs there instead of jumping, unless that load finishes first.
            for (var climb = 0f; type == CombineType.InTurn && load != shown && !load.isDone && climb < load.progress; climb += 2 * Time.Delta)
            {
                totalRequest.progress = climb;
                yield return null;
            }
            shown = load;
            totalRequest.progress = load.progress;
            yield return null;
        }
        if (!IsFirstInWindow)
        {
            CollectGarbage();
            yield return null;
        }
        callback?.Invoke();
        totalRequest.progress = 1;
        totalRequest.isDone = true;
    }

    /// <summary>The load after the login must be quick, and <see cref="HomePreload"/> has just collected.</summary>
    static bool IsFirstInWindow => Pictures.Output is not null && ZUserData.instance is not { loadDataTask2Complete: true };

    /// <summary>Compacts the heap and returns free memory to the system. It only spares the player pauses later on; without a window nobody sees those.</summary>
    static void CollectGarbage()
    {
        if (Pictures.Output is not null) GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }

    static IEnumerator LoadScene(MyLoadAsync totalRequest, string levelName)
    {
        totalRequest.msg = "加载场景";
        yield return null;
        Assets.Load<Template>("ui", "scenes", levelName).Preload();
        RecordPlan.Prepare();
        totalRequest.progress = 1;
        totalRequest.isDone = true;
    }

    static IEnumerator Follow(MyLoadAsync part, MyLoadAsync whole, float from, float share)
    {
        while (!part.isDone)
        {
            whole.msg = part.msg;
            whole.progress = from + part.progress * share;
            yield return null;
        }
    }

    /// <summary>Without a fight server, everybody but the player is ready.</summary>
    static IEnumerator ShowProgress(MyLoadAsync request, Action<int, object?> show)
    {
        while (!request.isDone)
        {
            show(0, new Hashtable(Player.fightData!.idList.ToDictionary(id => id, id => id == Player.userId ? PercentOf(request) : 100)));
            yield return null;
        }
    }

    static IEnumerator SendProgress(MyLoadAsync request, Action<int, object?> show)
    {
        while (!request.isDone)
        {
            ReportProgress(PercentOf(request), show);
            yield return new WaitSeconds(1);
        }
    }

    static void ReportProgress(int percent, Action<int, object?> show)
    {
        if (VServer.current?.fightServer is { closed: false } server) server.Call("ReadyProgress", (code, data) => show(code, data), Player.roomId, percent);
    }

    static int PercentOf(MyLoadAsync request) => (int)MathF.Round(request.progress * LoadedPercent);
}
