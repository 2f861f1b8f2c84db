namespace Keepfall.Game;

/// <summary>What currency counters show: the player's amount minus the prizes that are still flying there.</summary>
public sealed partial class ZUITool
{
    /// <summary>Prizes that the player owns already, but that still lie in their chest or fly to their counters.</summary>
    public List<Prize> newAddPrize2 { get; } = [];

    /// <summary>The player's count minus the prizes in flight.</summary>
    public int ShownCount(PrizeType type)
    {
        if (ZUserData.instance is not { } player || RewardCounter.Of(type) is not { } counter) return 0;
        return Math.Max(0, counter.Count(player) - newAddPrize2.Where(prize => prize.type == type).Sum(static prize => prize.count));
    }

    /// <summary><see cref="ShownCount"/> as text; some counters append their maximum.</summary>
    public string ShownText(PrizeType type) => RewardCounter.Of(type)?.Text(ShownCount(type)) ?? "";

    /// <summary>Lets currencies and items fly to their counters.</summary>
    public GemAndCoinFlyPanel? OpenGemAndCoinFlyPanel(List<GemAndCoinFlyPanel.FlyData> data)
    {
        var panel = Open<GemAndCoinFlyPanel>();
        panel?.Load(data);
        return panel;
    }

    /// <summary>Redraws the currencies of all open screens and dialogs.</summary>
    public static void FlushAnyoneCoinAndGem()
    {
        foreach (var open in RewardScreens()) open.FlushMoney();
    }

    /// <summary>The open dialogs and screens that have counters, topmost first.</summary>
    internal static IEnumerable<IRewardScreen> RewardScreens()
    {
        if (AllActivityDialog.current is { } activities) yield return activities;
        if (TaskDialog.current is { } tasks) yield return tasks;
        if (instance is not { } ui) yield break;
        for (var i = ui.LoadedUi.Count - 1; i >= 0; i--)
            if (ui.LoadedUi[i].Live() is { Object.Active: true } screen) yield return screen;
    }
}
