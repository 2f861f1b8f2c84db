using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// The end: a level is won when its time is over and every monster is gone, lost when the core falls. An endless one ends when it is left or lost.
/// </summary>
public sealed partial class CastleCoreController
{
    /// <summary>Seconds after the last wave's time before a level can be won.</summary>
    const float Respite = 2;

    /// <summary>Seconds in which the monsters fall after their core.</summary>
    const float RoutTime = 1;

    /// <summary>How far below the core's middle its crystal is.</summary>
    const float CrystalBelow = 1.35f;

    /// <summary>Seconds from the server's answer to the result screen.</summary>
    const float ResultDelay = 2;

    /// <summary>The player leaves the endless level.</summary>
    [RunTime] public bool endlessExit;

    /// <summary>The core has fallen, the player has left, or nobody is left to come.</summary>
    [RunTime] public bool IsOver { get; private set; }

    bool enemyCoreHasFallen;

    bool CoreHasFallen => BackServant is { hp: <= 1 };

    /// <summary>On frames, so that the pause doesn't hold it.</summary>
    IEnumerator CheckFightResultTask()
    {
        try
        {
            ZLog.LogEvent("pve_start", new() { ["level_id"] = $"{castleCoreId}", ["equip_castle_list"] = Deck?.Split('|') ?? [] });
        }
        catch (Exception error)
        {
            Log.Error($"战斗日志出错:{error}");
        }
        while (true)
        {
            yield return null;
            var isWon = IsCleared
                && (enemyCoreHasFallen || LevelType != Endless && TotalTime > 0 && CurrentTime >= TotalTime + Respite && !IsSending);
            if (!isWon && !endlessExit && !CoreHasFallen) continue;
            Stop(CoreHasFallen);
            yield break;
        }
    }

    /// <summary>Nobody comes any more, and the others fall one after another, from left to right.</summary>
    public void EnemyCoreFallen()
    {
        checkFightTask?.Stop();
        foreach (var wave in levelConfigData.keyPointDatas) wave.levelConfig_PushEnemyDatas.ForEach(static group => group.qelRoutine?.Stop());
        foreach (var range in levelConfigData.rangeDatas) range.levelConfig_PushEnemyData.qelRoutine?.Stop();
        this.StartQelTask(FallTask());

        IEnumerator FallTask()
        {
            var left = currentEnemys.OrderBy(static monster => monster.Transform.Position.X).ToArray();
            foreach (var monster in left)
            {
                yield return QelWaitTime.Wait(RoutTime / left.Length);
                if (monster.IsLive() && monster.Active) monster.MyDestroySync(NFDestroyEvent.OfItself(monster));
            }
            // Some leave others behind.
            foreach (var monster in currentEnemys.ToArray()) monster.MyDestroySync(NFDestroyEvent.OfItself(monster));
            enemyCoreHasFallen = true;
        }
    }

    /// <summary>The parts that the player brought along, as the screen wrote them.</summary>
    static string? Deck => NFFight.current?.fightDataStruct?.otherData.GetVal<string>("addcastledata");

    void Stop(bool backIsDie)
    {
        IsOver = true;
        checkFightTask?.Stop();
        roleAtkTask?.Stop();
        var conditions = LevelType == Endless ? [] : levelConfigData.levelConditions.ConvertAll(condition => Judge(condition, backIsDie));
        var star = LevelType == Endless ? totalKillScore + totalTimeScore : conditions.Count(static condition => condition.complate);
        // They pass through everything and walk on.
        foreach (var monster in currentEnemys) monster.nfCollider.IgnoreFilter(true, true, true, true, true);
        Report(star, conditions, isWin: !backIsDie || LevelType == Endless);
        if (backIsDie) ShowFall();
        CastleCoreWidget.instance?.HiddenUI(0);
    }

    /// <summary>A copy of the condition, with whether it was met. Kinds that are never judged keep what the table says.</summary>
    LevelCondition Judge(LevelCondition condition, bool backIsDie)
    {
        var judged = condition.Clone();
        if (judged.conditionType == LevelCondition.ConditionType.Win) judged.complate = !backIsDie;
        if (judged.conditionType is not (LevelCondition.ConditionType.DamageCasltCount or LevelCondition.ConditionType.HPRate)) return judged;
        if (!int.TryParse(judged.data, CultureInfo.InvariantCulture, out var number)) Log.Error("错误的配置信息:" + HashtableTool.ToCompactJson(judged.data));
        else if (judged.conditionType == LevelCondition.ConditionType.DamageCasltCount) judged.complate = !backIsDie && castleKillCount <= number;
        else judged.complate = !backIsDie && BackServant is { } core && core.hp / core.maxHp >= number / 100f;
        return judged;
    }

    void Report(int star, List<LevelCondition> conditions, bool isWin)
    {
        var run = Random.Shared.Next(1, int.MaxValue);
        Send();

        void Send() => ZUserData.instance?.SendCastleResult(castleCoreId, star, Deck ?? "", AllRunTime, run, Answered);

        void Answered(int code, object? reply)
        {
            if (!this.IsLive()) return;
            if (code == QelNetManager.NoReply)
            {
                ZUITool.instance?.DialogOpen("战斗结果没有送到，要再送一次吗？", Send, GoHome, canCancel: false, cancelBtn: true, "重试", "返回");
                return;
            }
            if (code != 0)
            {
                ZUITool.instance?.DialogOpen(reply?.ToString() ?? "", GoHome);
                return;
            }
            if (reply is not Hashtable) Log.Error("PVE战斗失败:" + HashtableTool.ToCompactJson(reply));
            var result = reply as Hashtable ?? [];
            result["levelType"] = LevelType;
            result["killEnemyCount"] = totalKillCount;
            result["killEnemyScore"] = totalKillScore;
            result["fightTimeValue"] = result["fightTimeScore"] = totalTimeScore;
            result["totalScore"] = star;
            StartRoutine(ShowResult(result, conditions, isWin));
        }

        void GoHome()
        {
            CastleChallageSelectLevelWidget.ReturnTo(castleCoreId);
            CastleCoreWidget.GoToMap();
        }
    }

    IEnumerator ShowResult(Hashtable result, List<LevelCondition> conditions, bool isWin)
    {
        yield return new WaitSeconds(ResultDelay);
        ZUITool.instance?.OpenWidget<PVEResult>();
        PVEResult.instance?.Load(result, conditions, isWin, castleCoreId);
    }

    void ShowFall()
    {
        foreach (var sound in BackServant!.GetSound(NFResType.Record, "destroy")) ZSoundTool.PlaySound(sound, ZSoundTool.SoundType.fight);
        EffectManager.current?.CreateEffect("core-crystal", BackServant.Transform.Position - new Vector3(0, CrystalBelow, 0), Quaternion.Identity);
        var fight = NFFight.current!;
        var floor = fight.teamM.stages.FirstOrDefault(static stage => stage.templateId == NFTeam.TackleId);
        if (floor is not null && fight.teamL.roles.First?.Value is NFRole hero) StartRoutine(SelfRoleFallTask(hero, floor.Transform.Position.Y));
    }

    /// <summary>The hero falls from the core's balcony.</summary>
    static IEnumerator SelfRoleFallTask(NFRole selfRole, float floor)
    {
        const float Gravity = 15;
        const int FallTrack = 19, BeforeAll = 10000, InFront = -7;
        selfRole.roleBase?.autoUpdate = false;
        if (selfRole.roleBase is RoleSkeletonLayer view) view.SetPlayAnim(FallTrack, view.flyAnim == "" ? view.jumpDown : view.flyAnim, loop: true);
        if (selfRole.roleBase is RoleAnimLayer animated)
        {
            animated.Set("Falling", ParameterKind.Bool, 1);
            animated.Set("Fall", ParameterKind.Bool, 1);
            animated.PlayAnimSetTrigger("MustFall");
            selfRole.Transform.SetPosZ(InFront);
        }
        selfRole.Get<NFSpriteLayerControl>()?.baseLayer = BeforeAll;
        for (var speed = Gravity; selfRole.Transform.Position.Y > floor; speed += Gravity * Time.Delta)
        {
            selfRole.Transform.Position = selfRole.Transform.Position.AddY(-speed * Time.Delta);
            yield return null;
        }
        NFCamera.current?.ScreenShake(level: 1, time: .5f, shakeAtte: .7f);
        selfRole.roleBase?.PlayDeath(31);
    }
}
