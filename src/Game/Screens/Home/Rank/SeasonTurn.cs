using System.Collections;

namespace Keepfall.Game;

/// <summary>Fetches and shows what the end of a season changed. The routines run on the UI manager, so that they outlive the home screen.</summary>
static class SeasonTurn
{
    /// <summary>The best points from which a season's end has its large picture.</summary>
    const int CelebratedFrom = 1000;

    [OfPlayer] static Routine? telling;

    /// <summary>The settlement whose successor the player hasn't been greeted with yet.</summary>
    [OfPlayer] static Hashtable? greeting;

    /// <summary>What the last battle pass has still paid, until the player is told.</summary>
    [OfPlayer] static Hashtable? passPrizes;

    /// <summary>The player is being told of a new season.</summary>
    public static bool IsTelling => telling is { Running: true };

    public static bool HasPassPrizes => passPrizes is not null;

    public static DateTime EndOf(Hashtable? season) => season is null ? DateTime.MaxValue : season.GetVal<DateTime>("season_end").AddSeconds(1);

    /// <summary>For screens that show the player's points: tells him of each new season, and of one that began before.</summary>
    public static IEnumerator Watch()
    {
        var isNew = (ZUserData.instance?.userInfo).GetVal("seasonid", 0) < GamePara.GetCurrentSeasonNum();
        var end = isNew ? default : EndOf(GamePara.GetCurrentSeason());
        for (var pause = new WaitSeconds(2); ZUserData.instance?.userInfo is not null;)
        {
            if (GamePara.GetServerTime() >= end)
            {
                end = EndOf(GamePara.GetCurrentSeason());
                if (!IsTelling) telling = ZUITool.instance?.StartRoutine(FlushSeason());
            }
            yield return pause;
        }
    }

    /// <summary>Shows once in which tier the new season began. It is for the rank road: at home, the old season's end and its prizes are enough.</summary>
    public static IEnumerator Greet()
    {
        if (greeting is not { } settlement || ZUITool.instance?.Open<NewSeasonDuanweiStartPanel>() is not { } start) yield break;
        greeting = null;
        start.Open(settlement);
        while (start.IsLive()) yield return null;
    }

    static IEnumerator FlushSeason()
    {
        if (ZServer.instance is not { } server || ZUserData.instance is not { } player) yield break;
        var request = server.InvokWithoutMask("SeasonIsUpload");
        yield return request;
        if (request is not { code: 0, data: Hashtable { Count: > 0 } settlement }) yield break;

        var end = ShowEnd(settlement, player.GetMaxWeiWang());
        while (end.IsLive()) yield return null;
        if (settlement["box"] is Hashtable && ZUITool.instance?.Open<SeasonBoxAwardPanel>() is { } chest)
        {
            chest.Open(new() { ["prize"] = settlement["box"] });
            while (chest.IsLive()) yield return null;
        }
        ZUITool.instance?.OpenShowAwardWidget(settlement["prize"] as Hashtable);
        yield return null;
        while (ZUITool.instance is { } ui && !ui.IsAllSCanvasHidden()) yield return null;
        greeting = settlement;
        if (NewRankWidget.instance is not null) yield return Greet();
        yield return server.InvokWithoutMask("SeasonIsShown");
        yield return player.FlushUserInfo();
        yield return player.FlushAwardStatus();
        Settings.Set(player.userId + "maxweiwang", 0);
        JRedPointTools.SetRedPointModuleSpecialAndUpdateEvent(RedPointModuleType.对战界面红点, true);
        player.RequestHallofFameDataCurrentSeason();
        RankingDataCenter.Outdate();
        MainWidget.instance?.cupAward?.SeasonReset();
        NewRankWidget.instance?.SeasonReset();
    }

    static Component? ShowEnd(Hashtable settlement, int best)
    {
        if (ZUITool.instance is not { } ui) return null;
        if (best < CelebratedFrom)
        {
            var panel = ui.Open<DuanweiSettlePanel>();
            panel?.Open(settlement);
            return panel;
        }
        if (NewRankWidget.instance.IsLive())
        {
            var card = ui.Open<SettlementSkeleton>();
            card?.Load(settlement);
            return card;
        }
        var turn = ui.Open<SeasonSettlePanel>();
        turn?.Load(settlement);
        return turn;
    }

    /// <summary>Fetches the new battle pass, and what the last one has still paid.</summary>
    public static IEnumerator FlushWarMakeSeason()
    {
        if (ZServer.instance is not { } server || ZUserData.instance is not { } player) yield break;
        var end = server.Invok("WarmakeEndPrize");
        yield return end;
        MissionWidget.CAN_SHOW_SEASON_DIALOG = true;
        yield return player.FlushWarMakeData();
        yield return player.FlushWarMakesStatus();
        yield return player.FlushUserInfo();
        GamePara.FlushMissionWarMedal();
        JRedPointTools.SetRedPointModuleSpecialAndUpdateEvent(RedPointModuleType.战令红点, true);
        MainWidget.instance?.kingOrder?.SeasonReset();
        if (end.data is Hashtable { Count: > 0 } prizes) passPrizes = prizes;
    }

    /// <summary>Shows once what the last battle pass has still paid. It is for the pass's own screen: at home, the season's prizes are enough.</summary>
    public static IEnumerator ShowPassPrizes()
    {
        if (passPrizes is not { } prizes) yield break;
        passPrizes = null;
        var read = false;
        var dialog = ZUITool.instance?.OpenSecondRightDialog("新的城主令", "上一期没有领取的奖励，现在都给你。", Read, cancle: Read, hiddenCancalBtn: true);
        while (!read && dialog.IsLive()) yield return null;
        ZUITool.instance?.OpenShowAwardWidget(prizes);

        void Read() => read = true;
    }
}
