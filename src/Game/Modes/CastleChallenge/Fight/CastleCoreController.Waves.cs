using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The level's clock, and the monsters that it sends.</summary>
public sealed partial class CastleCoreController
{
    /// <summary>Where monsters appear, beyond the right edge of the field.</summary>
    const float SpawnX = 22.55f;

    /// <summary>Seconds after its fall in which a monster has released those in it.</summary>
    const float BirthTime = 1;

    /// <summary>Seconds before a road's first monster at which the screen is told.</summary>
    public readonly float willCreateEnemyTime = 3;

    /// <summary>The monsters alive, also those that others have made.</summary>
    public readonly HashSet<NFServant> currentEnemys = [];

    /// <summary>For the roads alone. It begins with a draw of the fight's generator, so that the same seed gives the same level.</summary>
    Random createRandom => field ??= new(Rng.Range(0, int.MaxValue));

    /// <summary>For each road the planned time of its first monster, until the screen has been told.</summary>
    readonly Dictionary<RoadType, float> roadCreateEnemyMinTime = [];

    readonly HashSet<LevelConfig_KeyPointData> activeKeyPoints = [];
    readonly HashSet<LevelConfig_RangeData> activeRanges = [];

    /// <summary>Loops of an endless level since it last became harder.</summary>
    int endlessLoops;

    QelRoutine? checkFightTask;

    /// <summary>Fight time at which the last monster fell.</summary>
    float clearedAt;

    /// <summary>Raised once a road, shortly before its first monster comes.</summary>
    public event QelEvent<RoadType>? OnWillCreateEnemy;

    /// <summary>Raised with the new <see cref="EndlessCycle"/>.</summary>
    public event QelEvent<int>? OnEndlessDifficultyUp;

    /// <summary>Seconds on the level's clock. In an endless level it jumps back.</summary>
    [RunTime] public float CurrentTime { get; private set; }

    /// <summary>Seconds that the level has run in all.</summary>
    [RunTime] public float AllRunTime { get; private set; }

    /// <summary>In an endless level: how long the last wave goes on after <see cref="TotalTime"/>.</summary>
    [RunTime] public float endlessOverTime { get; private set; }

    /// <summary>How often an endless level has become harder.</summary>
    [RunTime] public int EndlessCycle { get; private set; }

    /// <summary>Waves so far.</summary>
    [RunTime] public int EndlessCurrentWave { get; private set; }

    [RunTime] public int totalKillCount { get; private set; }

    [RunTime] public int totalKillScore { get; private set; }

    /// <summary>Nobody is left, nor about to come out of the one that fell last.</summary>
    public bool IsCleared => currentEnemys.Count == 0 && QelFixedUpdateManager.time > clearedAt + BirthTime;

    /// <summary>Some group still has monsters to send.</summary>
    bool IsSending =>
        levelConfigData.keyPointDatas.Exists(static wave => wave.levelConfig_PushEnemyDatas.Exists(static group => group.state == PushState.Running))
        || levelConfigData.rangeDatas.Exists(static range => range.levelConfig_PushEnemyData.state == PushState.Running);

    /// <summary>A point a second.</summary>
    public int totalTimeScore => (int)AllRunTime;

    /// <summary>Registers a monster and puts it on its road. Whoever makes further monsters calls this for each, or the level would end without them.</summary>
    public void AddEnemy(NFServant nFServant, int path)
    {
        if (!currentEnemys.Add(nFServant)) return;
        nFServant.SetHealth(nFServant.maxHp * castleCoreData.GetVal("hprate", 1f));
        var score = ScoreOf(nFServant) * (EndlessCycle + 1);
        if (nFServant.tags!.HasTag("Boss")) CastleCoreWidget.instance?.SetBossUI(nFServant);
        nFServant.OnceDestroyed(() =>
        {
            totalKillCount++;
            totalKillScore += score;
            RemoveEnemy(nFServant);
        });
        AddUnitToRoad(nFServant, (RoadType)path);
    }

    public void RemoveEnemy(NFServant nFServant)
    {
        currentEnemys.Remove(nFServant);
        clearedAt = QelFixedUpdateManager.time;
    }

    /// <summary>Creates a monster at the right end of a road.</summary>
    public void GeneratedEnemy(string nfServantID, int path)
    {
        var fight = NFFight.current!;
        var place = new Vector3(SpawnX, RoadY((RoadType)path), 0);
        if (NFServantManager.current!.GetUnit2(nfServantID, pos: place, right: -Vector3.UnitX) is not { } servant) return;
        if (!NFFight.TryInit(servant, NFAssetType.Servants, nfServantID)) return;
        var level = NFMap.current!.loadR.mapLevel + EndlessCycle;
        servant.MyStart(fight.mainClientId, NFUnit.GetID(), fight.teamR, null, CreateUnitParam.Create(1, level, -1, 1, ""));
        AddEnemy(servant, path);
    }

    static int ScoreOf(NFServant monster)
    {
        var tags = monster.tags!;
        return tags.HasTag("中怪") ? GamePara.pve_endless_score_1
            : tags.HasTag("小怪") ? GamePara.pve_endless_score_0
            : tags.HasTag("大怪") ? GamePara.pve_endless_score_2
            : tags.HasTag("Boss") ? GamePara.pve_endless_score_3
            : 0;
    }

    IEnumerator CheckFightTask()
    {
        foreach (var wave in levelConfigData.keyPointDatas) wave.levelConfig_PushEnemyDatas.ForEach(ResetPath);
        foreach (var range in levelConfigData.rangeDatas) ResetPath(range.levelConfig_PushEnemyData);
        SetKeyPushEnemyDataRandomSelect();
        PlanNotices();
        while (true)
        {
            yield return null;
            var before = CurrentTime;
            CurrentTime += QelFixedUpdateManager.deltaTime;
            AllRunTime += QelFixedUpdateManager.deltaTime;
            activeKeyPoints.RemoveWhere(static wave => wave.IsOver);
            SendWaves(before);
            SendRanges();
            GiveNotices();
            if (LevelType == Endless && CurrentTime > TotalTime && levelConfigData.keyPointDatas.TrueForAll(static wave => wave.IsOver)) BeginNextLoop();
        }
    }

    void SendWaves(float before)
    {
        foreach (var wave in levelConfigData.keyPointDatas)
        {
            var at = wave.timeRate * TotalTime;
            if (before > at || at >= CurrentTime || !activeKeyPoints.Add(wave)) continue;
            EndlessCurrentWave++;
            foreach (var group in wave.levelConfig_PushEnemyDatas)
            {
                if (group.randomSelectZone != 0 && !group.useThis) group.state = PushState.Over;
                else group.qelRoutine = this.StartQelTask(GeneratedEnemy_KeyPoint(group));
            }
        }
    }

    void SendRanges()
    {
        foreach (var range in levelConfigData.rangeDatas)
        {
            var group = range.levelConfig_PushEnemyData;
            if (CurrentTime > range.endRate * TotalTime)
            {
                group.state = PushState.Over;
                activeRanges.Remove(range);
            }
            else if (range.startRate * TotalTime < CurrentTime && group.state != PushState.Over && activeRanges.Add(range))
                group.qelRoutine = this.StartQelTask(GeneratedEnemy_Range(group));
        }
    }

    /// <summary>Everything after the loop point comes once more, and after some loops stronger.</summary>
    void BeginNextLoop()
    {
        var loopTime = levelConfigData.endLessCycleTime;
        foreach (var wave in levelConfigData.keyPointDatas.Where(wave => wave.timeRate * TotalTime > loopTime))
            wave.levelConfig_PushEnemyDatas.ForEach(static group => group.Rewind());
        foreach (var range in levelConfigData.rangeDatas.Where(range => range.endRate * TotalTime > loopTime)) range.levelConfig_PushEnemyData.Rewind();
        activeKeyPoints.Clear();
        activeRanges.Clear();
        SetKeyPushEnemyDataRandomSelect();
        CurrentTime = loopTime;
        NFUnit.ForgetGone();
        if (++endlessLoops < GamePara.pve_endless_cycle) return;
        endlessLoops = 0;
        EndlessCycle++;
        OnEndlessDifficultyUp?.Invoke(EndlessCycle);
    }

    IEnumerator GeneratedEnemy_KeyPoint(LevelConfig_PushEnemyData levelConfig_PushEnemyData)
    {
        var group = levelConfig_PushEnemyData;
        ResetPath(group);
        group.state = PushState.Running;
        var trigger = CurrentTime;
        var n = 0;
        while (n < group.count)
        {
            yield return null;
            if (CurrentTime < trigger + group.delay + group.createInterval * n) continue;
            n++;
            GeneratedEnemy(group.nfServantID, group._usePath);
        }
        group.state = PushState.Over;
    }

    IEnumerator GeneratedEnemy_Range(LevelConfig_PushEnemyData levelConfig_PushEnemyData)
    {
        var group = levelConfig_PushEnemyData;
        ResetPath(group);
        group.state = PushState.Running;
        yield return QelWaitTime.Wait(group.firstInterval);
        while (true)
        {
            for (var i = 0; i < group.count; i++)
            {
                GeneratedEnemy(group.nfServantID, group._usePath);
                yield return QelWaitTime.Wait(group.createInterval);
                if (group.state == PushState.Over) yield break;
            }
            yield return QelWaitTime.Wait(group.eachInterval);
            if (group.state == PushState.Over) yield break;
        }
    }

    /// <summary>Chooses the group's road. The road of the first run is the one that was announced.</summary>
    void ResetPath(LevelConfig_PushEnemyData levelConfig_PushEnemyData)
    {
        var group = levelConfig_PushEnemyData;
        var isAnnounced = group._resetPathCount++ == 1;
        group._usePath = group.path switch
        {
            > 2 when isAnnounced => group._usePath,
            LevelConfig_PushEnemyData.AnyRoad => createRandom.Next(3),
            3 => createRandom.Next(2),
            4 => 1 + createRandom.Next(2),
            5 => 2 * createRandom.Next(2),
            var road => road,
        };
    }

    /// <summary>Draws one of the groups that share a number.</summary>
    void SetKeyPushEnemyDataRandomSelect()
    {
        foreach (var wave in levelConfigData.keyPointDatas)
        {
            foreach (var choice in wave.levelConfig_PushEnemyDatas.Where(static group => group.randomSelectZone != 0)
                .GroupBy(static group => group.randomSelectZone))
            {
                var chosen = choice.ToList().GetRandom();
                foreach (var group in choice) group.useThis = group == chosen;
            }
        }
    }

    void PlanNotices()
    {
        foreach (var wave in levelConfigData.keyPointDatas)
            foreach (var group in wave.levelConfig_PushEnemyDatas)
                if (group.count > 0 && (group.randomSelectZone == 0 || group.useThis)) Note(group, wave.timeRate * TotalTime + group.delay);
        foreach (var range in levelConfigData.rangeDatas)
        {
            var group = range.levelConfig_PushEnemyData;
            var first = range.startRate * TotalTime + group.firstInterval;
            if (group.count > 0 && range.endRate * TotalTime >= first) Note(group, first);
        }

        void Note(LevelConfig_PushEnemyData group, float time) =>
            roadCreateEnemyMinTime[group.Road] = MathF.Min(time, roadCreateEnemyMinTime.GetValueOrDefault(group.Road, float.MaxValue));
    }

    void GiveNotices()
    {
        // Without a screen the notice waits for one.
        if (roadCreateEnemyMinTime.Count == 0 || OnWillCreateEnemy is null) return;
        foreach (var (road, time) in roadCreateEnemyMinTime)
        {
            if (time >= CurrentTime + willCreateEnemyTime) continue;
            roadCreateEnemyMinTime.Remove(road);
            OnWillCreateEnemy(road);
        }
    }
}
