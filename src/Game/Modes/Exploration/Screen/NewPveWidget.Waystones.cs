using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A waystone wakes: the mist draws back from its region, and the last one of a map opens the next.</summary>
public sealed partial class NewPveWidget
{
    const int Awake = 1003, NewWay = 1004;

    IEnumerator WakeTask(PveGod god)
    {
        var answer = ZServer.instance!.Invok("CheckMapStoneLive", NewPveMapData.MAP_ID, NewPveMapData.LEVEL_ID, god.id);
        yield return answer;
        if (PrizesOf("CheckMapStoneLive", answer) is not { } prizes) yield break;
        yield return ShowWaking(god);
        // What has opened now is announced, and the player closes that.
        CloseMask();
        yield return ReLoad(flushMap: true);
        var tips = Ui.ShowPrizeTip(prizes);
        var isFinished = PveMap.Instance!.lockGods.Count == 0;
        if (isFinished)
        {
            JRedPointTools.SetRedPointModuleSpecialAndUpdateEvent(RedPointModuleType.关卡新章节解锁红点, true);
            yield return tips;
            yield return NewLevelTip();
            ShowNameEffect(Language.Get(NewWay));
        }
        if (Novice.JudgeNoviceIsNotRunning()) yield return Player.CheckUserStory(3, god.id);
        if (isFinished)
        {
            // Whatever the player has begun meanwhile belongs to this map.
            while (busyWith is not null) yield return null;
            Ui.LeaveDialogs();
            GoOn();
        }
        if (Novice.JudgeNoviceIsNotRunning()) Novice.StartNovice(-1);
    }

    IEnumerator ShowWaking(PveGod god)
    {
        const float ShakeTime = .2f, RingTime = 1;
        if (NewPveMapData.LEVEL_ID == 1) SetNameEffect(Language.Get(Awake), 1.5f);
        var ground = pveMap!.scroll.Content;
        ground.Tween(Prop.AnchoredX, ground.AnchoredPosition.X + 4, ShakeTime / 4).Repeat(4, LoopKind.Yoyo);
        var light = ZResTool.ShowEffect("UI_MapJitan_Show", ground.Object);
        light?.Transform.LocalPosition = new(PveMap.Instance!.GetAnchoredPos(god.pos), 0);
        yield return new WaitRealSeconds(RingTime / 2);
        NewPveMapData.UnlockFogGodRange(god.id);
        pveMap.fog.UpdateData(NewPveMapData.UNLOCK_FOG, anima: true);
        yield return new WaitRealSeconds(RingTime / 2);
        light?.Object.Destroy();
    }

    /// <summary>Leads to the next map of this difficulty; after the last one the player stays.</summary>
    void GoOn()
    {
        CloseNameEffect(1);
        if (NewPveMapData.MAP_ID + 1 >= GamePara.gameConfig.GetVal("pve_map_limit", 0)) return;
        TellMap(NewPveMapData.MAP_ID, NewPveMapData.LEVEL_ID);
        EnterMap(NewPveMapData.MAP_ID + 1, NewPveMapData.LEVEL_ID);
    }

    /// <summary>Goes to a map that is open.</summary>
    public static void EnterMap(int map, int level)
    {
        Player.ClearExploreMapData();
        (NewPveMapData.MAP_ID, NewPveMapData.LEVEL_ID, NewPveMapData.LOAD_MAP_ID) = (map, level, $"{map}_{level}");
        TellMap(map, level);
        Ui.OpenWidget<NewPveWidget>();
    }

    /// <summary>Tells the server on which map the player is.</summary>
    static void TellMap(int map, int level) => ZServer.instance?.Call("EnterTheMap", static (code, data) =>
    {
        if (code != 0) Log.Error("EnterTheMap Error:" + data);
    }, map, level);
}
