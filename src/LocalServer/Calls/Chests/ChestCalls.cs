/*
 * Lists the player's chests and opens them for keys, gems or both. Each opening ends in
 * Chests.Open, whose withGems flag picks the payment; the mixed way first turns gems into the
 * missing keys and then opens as if the keys had been there. Calls about timers are refused.
 */
namespace Keepfall.LocalServer;

/// <summary>The chests of the home screen and their keys.</summary>
static class ChestCalls
{
    /// <summary>Chests have no timers, so each is locked ("status" 0) and in no queue.</summary>
    [Call]
    static object GetAllPvpBoxs(Player player) =>
        from slot in player.Get<Chests>().Slots.Index()
        where slot.Item is not null
        select new { boxid = slot.Item!.Box, indexid = slot.Item.Number, position = slot.Index + 1, status = 0, list_num = 0, open_time = player.Now.DateTime };

    [Call]
    static Hashtable GetBoxPrizeByKey(Player player, int chest) => player.Get<Chests>().Open(chest, withGems: false).ToTable();

    [Call]
    static Hashtable GetBoxPrizeByGem(Player player, int chest) => player.Get<Chests>().Open(chest, withGems: true).ToTable();

    /// <summary>Missing keys are paid with gems.</summary>
    [Call]
    static Hashtable GetBoxPrizeByKeyAndGem(Player player, int chest, int keysShown, int hero)
    {
        var chests = player.Get<Chests>();
        var box = Array.Find(chests.Slots, slot => slot?.Number == chest)?.Box ?? throw new RefusedException("没有这个宝箱");
        // With an unlockkey of 5 and 3 keys held, 2 are missing, and a keyprize of 10 makes that
        // 20 gems. Math.Max keeps a surplus of keys from turning into a negative price and grant.
        var missing = Math.Max(0, Tables.Get("box_config")[box].Int("unlockkey") - player.Inventory.Count(ItemId.Key));
        player.Inventory.Pay(ItemId.Gem, missing * Tables.Parameters.Int("keyprize"));
        player.Inventory.Grant(ItemId.Key, missing);
        return chests.Open(chest, withGems: false).ToTable();
    }

    [Call("GetPvpBoxPrize", "SetBoxListNum", "UpdateBoxOpenTime")]
    static void TimerCalls(params object?[] ignored) => throw new RefusedException("宝箱要用钥匙或宝石打开");

    [Call]
    static object CheckUserUnlockKey(Player player) => new { unlock_key = player.Get<Keys>().Count, left_key_time = player.Get<Keys>().SecondsToNext };
}
