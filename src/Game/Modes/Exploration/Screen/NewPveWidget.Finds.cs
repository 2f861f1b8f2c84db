using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>What happens to things on the map: chests are collected, monsters fought, waystones woken. The hero walks there first.</summary>
public sealed partial class NewPveWidget
{
    /// <summary>Blocks touches while a thing is dealt with.</summary>
    string? busyWith;

    /// <summary>How many things are being dealt with, or still show what they have brought.</summary>
    int deeds;

    /// <summary>Counts all that were begun.</summary>
    int lastDeed;

    /// <summary>Collects a chest, or what has grown.</summary>
    public Routine Collect(PveAsset asset) => StartRoutine(Deal("GetAssetPrizeTask", asset, "无法到达附近", () => CollectTask(asset)));

    /// <summary>Fights a monster. One that was beaten before is only swept.</summary>
    public Routine Fight(PveMonster monster) => StartRoutine(Deal("KaiZhanTask", monster, "无法到达怪物附近", () => FightTask(monster)));

    /// <summary>Beats a monster again without a fight.</summary>
    /// <param name="begun">Called when the hero sets out.</param>
    public Routine Sweep(PveMonster monster, int times, Action begun) =>
        StartRoutine(Deal("KaiZhanTask", monster, "无法到达怪物附近", () => SweepTask(monster, times, lostHealth: "1"), times, begun));

    /// <summary>Wakes a waystone whose region is explored.</summary>
    /// <param name="begun">Called when the hero sets out.</param>
    public Routine Wake(PveGod god, Action begun) => StartRoutine(Deal("JiHuoTask", god, "无法到达附近", () => WakeTask(god), begun: begun));

    /// <summary>Once the main scene is back after a fight: leads to the map and shows how it went.</summary>
    static void ReturnFromFight(PveMonster monster)
    {
        const int Won = 1;
        addRateData = monster;
        Player.ClearExploreMapData();
        Ui.SkipWidget(SystemType.关卡);
        if (fightResult == 0 || instance?.pveMap?.player is not { } hero) return;
        if (fightResult == Won) hero.DiffTiLi(monster.costTiLi);
        hero.ShowFightResult(fightResult == Won ? "<color=#F1C553>战斗胜利</color>" : "<color=#828282>战斗失败</color>");
        fightResult = 0;
    }

    /// <summary>Takes over the prizes that a call has brought. Null if it was refused, or if the answer makes no sense, which the player is told.</summary>
    internal static List<Prize>? PrizesOf(string call, QelRequest answer)
    {
        if (answer.code != 0) return null;
        if (answer.data is Hashtable prizes) return Ui.GetAllPrize(prizes);
        var problem = $"{call}返回值格式错误:{HashtableTool.ToJsonWithType(answer.data, 0)}";
        Ui.DialogOpen(problem);
        Log.Error(problem);
        return null;
    }

    /// <summary>Walks next to a thing and deals with it there, if there is a way and enough stamina.</summary>
    /// <param name="mask">The name of the waiting mask meanwhile.</param>
    /// <param name="times">How often its stamina is paid.</param>
    /// <param name="begun">Called when the hero sets out.</param>
    IEnumerator Deal(string mask, PveItemBase item, string noWay, Func<IEnumerator> then, int times = 1, Action? begun = null)
    {
        if (busyWith is not null) yield break;
        busyWith = mask;
        deeds++;
        var deed = ++lastDeed;
        Ui.OpenWaitingMask(hiddenCycle: true, mask);
        try
        {
            var map = pveMap!;
            map.StopMove();
            var stamina = Player.GetExploreTiLi();
            yield return stamina;
            if (stamina.code != 0) yield break;
            if (item is PveFind find && Player.GetExploreTiLiCatch() < find.costTiLi * times)
            {
                Ui.ShowMessage("体力不足");
                Ui.SkipWidget(SystemType.体力购买);
                yield break;
            }
            if (map.MoveToItem(item, cameraFollow: false, out var isBlocked) is not { } walk)
            {
                Ui.ShowMessage(noWay);
                yield break;
            }
            begun?.Invoke();
            yield return walk;
            if (isBlocked)
            {
                map.MoveCenterPlayer();
                Ui.ShowMessage("前方道路被堵住了");
            }
            // A refused walk has told why. A routine of its own, so that an error in it doesn't leave the mask.
            else if (map.NearItem(item)) yield return StartRoutine(then());
        }
        finally
        {
            deeds--;
            // The mask may belong to the next one already.
            if (deed == lastDeed) CloseMask();
        }
    }

    /// <summary>Also called when the screen closes, which ends its routines where they are.</summary>
    void CloseMask()
    {
        if (busyWith is not null) ZUITool.instance?.CloseWaitingMask(busyWith);
        busyWith = null;
    }

    IEnumerator CollectTask(PveAsset asset)
    {
        ShopFlushMasterAndAssetsTask();
        var answer = ZServer.instance!.Invok("GetExploreMapBoxPrize", NewPveMapData.MAP_ID, NewPveMapData.LEVEL_ID, asset.id);
        yield return answer;
        if (answer.code != 0) yield break;
        yield return ShowFound(asset, asset.costTiLi, "采集中");
        Ui.ShowPrizeTip(Ui.GetAllPrize(answer.data as Hashtable));
        CloseMask();
        yield return ReLoad(flushMap: true);
        yield return AddGodRateEffect(asset);
        yield return Player.CheckUserStory(4);
        StartRoutine(AnnounceEvents());
    }

    IEnumerator FightTask(PveMonster monster)
    {
        if (NewPveMapData.KILLED_MONSTER_ID.Contains(monster.id))
        {
            yield return SweepTask(monster, 1, lostHealth: "");
            yield break;
        }
        var answer = ZServer.instance!.Invok("StartFightWithExploreMonster", NewPveMapData.MAP_ID, NewPveMapData.LEVEL_ID, monster.id);
        yield return answer;
        if (answer.code != 0) yield break;
        var prize = GamePara.pve_map_prize.GetValueOrDefault(monster.prize.GetStrVal(0));
        (Player.newPveResultShowBox, Player.newPveResultShowBoxId) = (prize.GetVal("show_box", 0) == 1, prize.GetVal("box_id", ""));
        MainUIManager.openWidget = () => ReturnFromFight(monster);
        NewPveManager.StartFight(monster.pveId, monster.id);
    }

    IEnumerator SweepTask(PveMonster monster, int times, string lostHealth)
    {
        ShopFlushMasterAndAssetsTask();
        List<Prize>? prizes = null;
        var report = ZUserData.NewPveFightEnd(answer => prizes = answer, isWin: 1, monster.id, boxCount: 0, fightTime: 0, isLong: 1, times, lostHealth);
        yield return report;
        if (report.code != 0) yield break;
        yield return ShowFound(monster, monster.costTiLi * times, "战斗中");
        Ui.ShowPrizeTip(Prize.TidyPrizeList(prizes ?? []));
        CloseMask();
        yield return ReLoad(flushMap: true);
        StartRoutine(AnnounceEvents());
    }

    /// <summary>Shows for a second what happens to a thing, which is gone afterwards.</summary>
    IEnumerator ShowFound(PveItemBase item, int stamina, string text)
    {
        if (stamina > 0) pveMap!.player.DiffTiLi(stamina);
        if (pveMap!.mapItem.ViewOf(item) is not { } view) yield break;
        view.ShowCaiJiZhong(text);
        yield return new WaitRealSeconds(NewPveCaiJiZhong.TIME);
        view.Live()?.Object.Active = false;
    }
}
