using System.Collections;
using System.Diagnostics;

namespace Keepfall.Game;

/// <summary>Loads the player's data after the login, in two stages. <see cref="LoadStep"/> lists the calls of each.</summary>
public sealed partial class ZUserData
{
    readonly List<LoadStep> failedLoads = [];
    Routine? firstStage, secondStage;

    /// <summary>The progress of the first stage, for the loading screen.</summary>
    public MyLoadAsync? loadDataTask { get; private set; }

    public bool loadDataTaskComplete { get; private set; }
    public bool loadDataTask2Complete { get; private set; }

    /// <summary>Both stages and the configuration are loaded. From then on <see cref="SetUser"/> also updates everything that depends on the record.</summary>
    public bool check { get; private set; }

    public void LoadData()
    {
        StopRoutine(firstStage);
        StopRoutine(secondStage);
        failedLoads.Clear();
        isShowNetDelay = true;
        loadDataTask = new();
        firstStage = StartRoutine(LoadDataTask(loadDataTask));
    }

    /// <summary>Retries each failed load once.</summary>
    public IEnumerator RetryFailedLoads() => Retry(failedLoads.ToList());

    IEnumerator LoadDataTask(MyLoadAsync req)
    {
        var watch = Stopwatch.StartNew();
        DayTurn.Begin();
        var last = LoadStep.FirstStage.Length - 1;
        foreach (var (i, step) in LoadStep.FirstStage.Index())
        {
            // The first step doesn't hurry, because the heartbeat, which tells what is closed, is sent right after it.
            yield return Run(step, hurry: i > 0);
            req.progress = (float)i / last;
            req.msg = "正在连接异界({0}/{1})".QelFormat(i, last);
        }
        while (failedLoads.FindAll(static step => step.IsVital) is { Count: > 0 } vital)
        {
            var agreed = false;
            ZUITool.instance?.DialogOpen("加载玩家数据失败", () => agreed = true, BackToLoginWidget, canCancel: false, cancelBtn: true, "重试", "返回登录");
            while (!agreed) yield return null;
            yield return Retry(vital);
        }
        yield return InitFlushRankData();
        JRedPointTools.InitJRedPointTools();
        GamePara.FlushMissionWarMedal();
        missionTaskLocalUpdateTime = GamePara.GetServerTime();
        SetShowedSkill(isInitShowed: true);
        secondStage = StartRoutine(LoadDataTask2());
        req.progress = 1;
        req.isDone = true;
        loadDataTaskComplete = true;
        Log.Info("LoadDataTask耗时:" + watch.ElapsedMilliseconds);
    }

    IEnumerator LoadDataTask2()
    {
        Log.Info("================LoadDataTask2 start=====================");
        foreach (var step in LoadStep.SecondStage) yield return Run(step);
        yield return VLaunch.instance?.loadConfigPara;
        yield return VLaunch.instance?.loadConfig;
        check = true;
        loadDataTask2Complete = true;
        SetUser(GetUser());
        MainWidget.instance?.playerLine?.Load();
        // Some guides depend on what has come only now.
        if (MainWidget.instance is not null && Novice.JudgeNoviceIsNotRunning()) Novice.StartNovice(-1);
        Log.Info("===============LoadDataTask2 End======================");
    }

    IEnumerator Retry(List<LoadStep> steps)
    {
        foreach (var step in steps) yield return Run(step);
    }

    IEnumerator Run(LoadStep step, bool hurry = false)
    {
        QelRequest? request;
        try
        {
            request = step.Start(this);
        }
        catch (Exception e)
        {
            // An exception in one feature must not stop the others.
            Log.Error($"a load after login didn't start: {e}");
            request = Completed(nameof(LoadData), BadAnswer);
        }
        if (hurry && request is not null) VServer.current?.manager.WaitWithinFrame(request);
        if (request is { complate: false }) yield return request;
        failedLoads.Remove(step);
        if (request is { code: not 0 }) failedLoads.Add(step);
    }
}
