using System.Collections;

namespace Keepfall.Game;

/// <summary>Toasts for prizes and for changed yields.</summary>
public sealed partial class ZUITool
{
    const int BuildingTipWidth = 617;

    /// <summary>Number of prize presentations in progress; the tutorial waits for 0.</summary>
    [RunTime] public int havePrizeTipTask;

    /// <summary>Reloads the affected player data, presents special prizes, shows toasts and flies the currencies.</summary>
    /// <param name="cost">What the player paid.</param>
    /// <param name="showSpecial">False skips the panels for new heroes and legendary cards.</param>
    /// <param name="trans">Where currencies fly from; by default the middle of the screen.</param>
    /// <param name="closeMask">Name of a waiting mask to close while those panels show.</param>
    /// <param name="flushOverAction">Runs when the player's data is up to date, before the tips.</param>
    /// <param name="toasts">False for a screen that lists the prizes itself.</param>
    public Routine ShowPrizeTip(
        List<Prize> prizes, Prize? cost = null, bool showSpecial = true, UiRect? trans = null, string? closeMask = null,
        Action? flushOverAction = null, bool toasts = true) =>
        StartRoutine(PrizeTipTask(prizes, cost, showSpecial, trans, closeMask, flushOverAction, toasts));

    /// <summary>Takes the prizes as text: 1000100,50|1000200,5.</summary>
    public Routine ShowPrizeTip(string prizeStr, UiRect? prizeFlyTrans) => ShowPrizeTip(Prize.StrToPrizeList(prizeStr), trans: prizeFlyTrans);

    public PrizeTipManager? GetOrCreateShowPrizeTipManager()
    {
        if (PrizeTipManager.current is { } there) return there;
        var made = Open<PrizeTipManager>();
        made?.Object.Name = "Message";
        return made;
    }

    /// <summary>Shows the new yield and storage limit of a building that was unlocked or upgraded.</summary>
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

    /// <summary>Shows the exploration's old and new idle yields.</summary>
    public void NewPveGuaJiTip(IEnumerable<(Prize Old, Prize New)> data) =>
        GetOrCreateShowPrizeTipManager()?.Add(data.Select(static change => new PrizeLine(change.Old, change.New, YieldTipType.Yield)));

    IEnumerator PrizeTipTask(List<Prize> prizes, Prize? cost, bool showSpecial, UiRect? trans, string? closeMask, Action? flushOverAction, bool toasts)
    {
        ClickPause.Begin();
        havePrizeTipTask++;
        // They may have been left out of the counters until now.
        newAddPrize2.RemoveAll(prizes.Contains);
        // Merge prizes of one kind into one flight. The counters leave them out until they land.
        var counted = prizes.FindAll(static prize => RewardCounter.Of(prize.type) is not null);
        var flights = Prize.TidyPrizeList(counted.ConvertAll(static prize => new Prize(prize.type, prize.id, prize.count)));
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
                yield return ShowSpecial(specials, closeMask);
                NoviceES.Dispatch(NoviceES.E_Show_Prize_Completed);
            }
            flushOverAction?.Invoke();
            if (toasts) GetOrCreateShowPrizeTipManager()?.Add(prizes.Select(prize => new PrizeLine(prize, cost)));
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

    /// <summary>A building's hourly yield, from a column of "amount,minutes".</summary>
    static int Income(Hashtable? level) =>
        ZMethodTool.Split(level.GetVal("hold_on_prize", ""), ',', 0) is [var amount, > 0 and var minutes, ..] ? (int)(60f / minutes * amount) : 0;
}
