using System.Collections;

namespace Keepfall.Game;

/// <summary>Treasure hunts, and what heroes bring home while the player is away.</summary>
public static partial class GamePara
{
    const string FirstStage = "1_1_1";

    /// <summary>Gives the player's data the treasure hunts anew. Those without a certain prize can't be held.</summary>
    public static void InitCollectData()
    {
        if (ZUserData.instance is not { } player) return;
        player.collectPrizeDatas.Clear();
        foreach (var type in collectTypes)
        {
            if (CertainPrizes(type).Any()) player.collectPrizeDatas.Add(type, new(CertainPrizes(type)));
            else Log.Error($"jiangchi_conf has no certain prize of type {type}");
        }
    }

    /// <summary>The draws after which the first certain prize comes; 0 when none does.</summary>
    public static int GetCollectMustCount(int collectIndex) => CertainPrizes(collectIndex).FirstOrDefault().GetVal("special", 0);

    public static int GetCollectCost(int index) => _collectCostDic[index];

    /// <summary>What the furthest stage of the exploration gives at a time.</summary>
    public static List<OnHookPrize> GetCurrentOnHookReward()
    {
        var stage = ZUserData.instance!.GetExploreTiLiData().GetVal<string>("max_stone_id") is { Length: > 0 } furthest ? furthest : FirstStage;
        return [.. pve_stone_info[stage].GetVal("guaji_prize", "").Split('|', StringSplitOptions.RemoveEmptyEntries).Select(prize => new OnHookPrize(prize))];
    }

    public static List<OnHookPrize> GetMainWidgetShowOnHookReward() => GetCurrentOnHookReward().FindAll(prize => _mainWidgetShowOnHookRewardIds.Contains(prize.id));

    static IEnumerable<Hashtable> CertainPrizes(int type) => _collectConfig.With("type", type).Where(row => row.GetVal("special", 0) != 0);

    /// <summary>What ten draws of a pool give besides.</summary>
    /// <param name="extras">The parameter "choujiang_get_item": pool, item and count of each.</param>
    public static Prize? TenDrawsExtra(string extras, int pool) =>
        ZMethodTool.SplitEntries(extras).FirstOrDefault(entry => entry is [var of, _, _] && of == pool) is [_, > 0 and var item, var count]
            ? new(item, count)
            : null;
}
