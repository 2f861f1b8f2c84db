using System.Collections;

namespace Keepfall.Game;

/// <summary>Treasure hunts and idle rewards.</summary>
public static partial class GamePara
{
    const string FirstStage = "1_1_1";

    /// <summary>Resets the player's treasure hunts. A kind without a guaranteed prize is left out.</summary>
    public static void InitCollectData()
    {
        if (ZUserData.instance is not { } player) return;
        player.collectPrizeDatas.Clear();
        foreach (var type in collectTypes)
        {
            if (GuaranteedPrizes(type).Any()) player.collectPrizeDatas.Add(type, new(GuaranteedPrizes(type)));
            else Log.Error($"jiangchi_conf has no guaranteed prize of type {type}");
        }
    }

    /// <summary>The number of draws until the first guaranteed prize, or 0.</summary>
    public static int GetCollectMustCount(int collectIndex) => GuaranteedPrizes(collectIndex).FirstOrDefault().GetVal("special", 0);

    public static int GetCollectCost(int index) => _collectCostDic[index];

    /// <summary>One idle reward of the furthest stage that the player has reached.</summary>
    public static List<OnHookPrize> GetCurrentOnHookReward()
    {
        var player = ZUserData.instance!;
        // Home asks also while a newer record is on its way.
        var stage = (player.exploreTiLi ?? player.GetExploreTiLiData()).GetVal<string>("max_stone_id") is { Length: > 0 } furthest ? furthest : FirstStage;
        return [.. pve_stone_info[stage].GetVal("guaji_prize", "").Split('|', StringSplitOptions.RemoveEmptyEntries).Select(prize => new OnHookPrize(prize))];
    }

    public static List<OnHookPrize> GetMainWidgetShowOnHookReward() =>
        GetCurrentOnHookReward().FindAll(prize => _mainWidgetShowOnHookRewardIds.Contains(prize.id));

    static IEnumerable<Hashtable> GuaranteedPrizes(int type) => _collectConfig.With("type", type).Where(row => row.GetVal("special", 0) != 0);

    /// <summary>The bonus for ten draws of a pool at once.</summary>
    /// <param name="extras">The parameter "choujiang_get_item": pool, item and count of each.</param>
    public static Prize? TenDrawsExtra(string extras, int pool) =>
        ZMethodTool.SplitEntries(extras).FirstOrDefault(entry => entry is [var of, _, _] && of == pool) is [_, > 0 and var item, var count]
            ? new(item, count)
            : null;
}
