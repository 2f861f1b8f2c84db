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

    [Call("GetPvpBoxPrize", "SetBoxListNum")]
    static void TimerCalls(params object?[] ignored) => throw new RefusedException("宝箱要用钥匙或宝石打开");

    [Call]
    static object CheckUserUnlockKey(Player player) => new { unlock_key = player.Get<Keys>().Count, left_key_time = player.Get<Keys>().SecondsToNext };
}
