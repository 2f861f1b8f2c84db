using System.Collections;

namespace Keepfall.Game;

/// <summary>Fetches and shows what the end of a season changed. The routines run on the UI manager, so that they outlive the home screen.</summary>
static class SeasonTurn
{
    /// <summary>The best points from which a season's end has its large picture.</summary>
    const int CelebratedFrom = 1000;

    /// <summary>The setting that holds what the last battle pass has still paid, until the player has seen it: the server tells it only once.</summary>
    const string PassPrizes = "pass prizes";

    public static DateTime EndOf(Hashtable? season) => season is null ? DateTime.MaxValue : season.GetVal<DateTime>("season_end").AddSeconds(1);

    /// <param name="left">Seconds.</param>
    public static string Countdown(int left) => $"结束倒计时：{left / 86400:00}天{WTool.GetTime(left % 86400)}";

    /// <summary>Settles the season that has ended, and tells the player.</summary>
    public static IEnumerator FlushSeason()
    {
        if (ZServer.instance is not { } server || ZUserData.instance is not { } player) yield break;
        var request = server.InvokWithoutMask("SeasonIsUpload");
        yield return request;
        if (request is not { code: 0, data: Hashtable { Count: > 0 } settlement }) yield break;

        yield return new FreeMoment(ByItself.SeasonEnd);
        var end = ShowEnd(settlement, player.GetMaxWeiWang());
        while (end.IsLive()) yield return null;
        if (settlement["box"] is Hashtable chest)
        {
            yield return new FreeMoment(ByItself.SeasonEnd);
            var panel = ZUITool.instance?.Open<SeasonBoxAwardPanel>();
            panel?.Open(new() { ["prize"] = chest });
            while (panel.IsLive()) yield return null;
        }
        yield return new FreeMoment(ByItself.SeasonEnd);
        ZUITool.instance?.OpenShowAwardWidget(settlement["prize"] as Hashtable);
        // In which tier the new season began is for the rank road: at home, the old season's end and its prizes are enough.
        FreeMoment.Await(ZUITool.instance!, ByItself.SeasonStart, () => ZUITool.instance?.Open<NewSeasonDuanweiStartPanel>()?.Open(settlement));
        yield return server.InvokWithoutMask("SeasonIsShown");
        yield return player.FlushUserInfo();
        yield return player.FlushAwardStatus();
        Settings.Set(CupRoad.SeenSetting, settlement.GetVal("after_weiwang", 0));
        JRedPointTools.SetRedPointModuleSpecialAndUpdateEvent(RedPointModuleType.对战界面红点, true);
        player.RequestHallofFameDataCurrentSeason();
        RankingDataCenter.Outdate();
        MainWidget.instance?.cupAward?.SeasonReset();
        NewRankWidget.instance?.card.SeasonReset();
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
        if (end.data is Hashtable { Count: > 0 } prizes)
        {
            JRedPointTools.SetString(PassPrizes, HashtableTool.ToCompactJson(prizes));
            Settings.Save();
        }
        MissionWidget.CAN_SHOW_SEASON_DIALOG = true;
        yield return player.FlushWarMakeData();
        yield return player.FlushWarMakesStatus(mask: false);
        yield return player.FlushUserInfo();
        GamePara.FlushMissionWarMedal();
        JRedPointTools.SetRedPointModuleSpecialAndUpdateEvent(RedPointModuleType.战令红点, true);
        MainWidget.instance?.kingOrder?.SeasonReset();
    }

    /// <summary>Tells what the last battle pass has still paid. It is for the pass's own screen: at home, the season's prizes are enough.</summary>
    public static IEnumerator ShowPassPrizes()
    {
        if (JRedPointTools.GetString(PassPrizes).Length == 0) yield break;
        yield return new FreeMoment(ByItself.PassPrizes);
        // The pass may have been opened twice meanwhile.
        if (JRedPointTools.GetString(PassPrizes) is { Length: > 0 } stored && HashtableTool.JsonToHashtable(stored) is { } prizes)
            ZUITool.instance?.OpenSecondRightDialog("新的城主令", "上一期没有领取的奖励，现在都给你。", Read, cancle: Read, hiddenCancalBtn: true);

        void Read()
        {
            JRedPointTools.SetString(PassPrizes, "");
            Settings.Save();
            ZUITool.instance?.OpenShowAwardWidget(prizes);
        }
    }
}
