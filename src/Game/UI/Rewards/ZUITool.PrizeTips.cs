using System.Collections;

namespace Keepfall.Game;

/// <summary>Tips about prizes and about changed yields.</summary>
public sealed partial class ZUITool
{
    const int BuildingTipWidth = 617;

    /// <summary>Prizes that are being shown; the tutorial waits until there are none.</summary>
    [RunTime] public int havePrizeTipTask;

    /// <summary>Fetches what the prizes changed, presents the special ones, tells of all and lets the currencies fly.</summary>
    /// <param name="cost">What the player paid.</param>
    /// <param name="showSpecial">Off, new heroes and the like get no panels of their own.</param>
    /// <param name="trans">Where currencies fly from; without it, from the middle of the screen.</param>
    /// <param name="closeMask">A waiting mask that makes room for those panels.</param>
    /// <param name="flushOverAction">Runs when the player's data is up to date, before the tips.</param>
    public Routine ShowPrizeTip(List<Prize> prizes, Prize? cost = null, bool showSpecial = true, UiRect? trans = null, string? closeMask = null, Action? flushOverAction = null) =>
        StartRoutine(PrizeTipTask(prizes, cost, showSpecial, trans, closeMask, flushOverAction));

    /// <summary>The same for items written as 1000100,50|1000200,5.</summary>
    public Routine ShowPrizeTip(string prizeStr, UiRect? prizeFlyTrans) => ShowPrizeTip(Prize.StrToPrizeList(prizeStr), trans: prizeFlyTrans);

    public PrizeTipManager? GetOrCreateShowPrizeTipManager()
    {
        if (PrizeTipManager.current is { } there) return there;
        var made = Open<PrizeTipManager>();
        made?.Object.Name = "Message";
        return made;
    }

    /// <summary>A building was unlocked or has a new level: tells what it brings in and can keep.</summary>
    public void YelideTipTask(MainSystemType currentType)
    {
        var item = GamePara.GetPrizeIdByTargetSystemType(currentType);
        if (item == 0 || ZUserData.instance?.GetTargetSystemDataByType(currentType) is not { } building) return;
        var level = building.GetVal("level", 0);
        var (old, now) = (level > 1 ? GamePara.GetMainSystem_HtData(currentType, level - 1) : null, GamePara.GetMainSystem_HtData(currentType, level));
        GetOrCreateShowPrizeTipManager()?.Add(
        [
            new(new(item, Income(old)), new(item, Income(now)), YieldTipType.Yield, BuildingTipWidth),
            new(new(item, old.GetVal("limit_num", 0)), new(item, now.GetVal("limit_num", 0)), YieldTipType.Stockpile, BuildingTipWidth),
        ]);
    }

    /// <summary>Tells what the exploration brings in by itself: what it did, and what it does now.</summary>
    public void NewPveGuaJiTip(IEnumerable<(Prize Old, Prize New)> data) =>
        GetOrCreateShowPrizeTipManager()?.Add(data.Select(static change => new PrizeLine(change.Old, change.New, YieldTipType.Yield)));

    IEnumerator PrizeTipTask(List<Prize> prizes, Prize? cost, bool showSpecial, UiRect? trans, string? closeMask, Action? flushOverAction)
    {
        havePrizeTipTask++;
        // Several prizes of a kind fly together. From now on counters wait for them.
        var flights = Prize.TidyPrizeList([.. from prize in prizes where RewardCounter.Of(prize.type) is not null select new Prize(prize.type, prize.id, prize.count)]);
        newAddPrize2.AddRange(flights);
        try
        {
            var specials = GetSpecials(prizes);
            if (!showSpecial) specials.Clear();
            if (specials.Count == 0) NoviceES.Dispatch(NoviceES.E_Show_Prize_Completed);
            if (ZUserData.instance?.FlushData(prizes) is { Running: true } reload) yield return reload;
            WCSystemMessage.RecordGetAwardSystemMessage(prizes);
            if (specials.Count > 0)
            {
                yield return ShowSpecialTask(specials, closeMask);
                NoviceES.Dispatch(NoviceES.E_Show_Prize_Completed);
            }
            flushOverAction?.Invoke();
            GetOrCreateShowPrizeTipManager()?.Add(prizes.Select(prize => new PrizeLine(prize, cost)));
            if (flights.Count == 0) yield break;
            var start = trans.Live()?.GetCenterPos();
            var panel = OpenGemAndCoinFlyPanel(flights.ConvertAll(prize => new GemAndCoinFlyPanel.FlyData(prize, start)));
            while (panel.IsLive()) yield return null;
        }
        finally
        {
            newAddPrize2.RemoveAll(flights.Contains);
            havePrizeTipTask--;
        }
    }

    /// <summary>What a building brings in within an hour, from a column with an amount and the minutes that it takes.</summary>
    static int Income(Hashtable? level) =>
        ZMethodTool.Split(level.GetVal("hold_on_prize", ""), ',', 0) is [var amount, > 0 and var minutes, ..] ? (int)(60f / minutes * amount) : 0;
}
