namespace Keepfall.LocalServer;

/// <summary>The debug console's cheats.</summary>
static class CheatCalls
{
    const int LargestChange = 100000;

    [Call(Development = true)]
    static void ChangeWeiwang(Player player, int change) => player.Get<Standing>().AddPoints(Math.Clamp(change, -LargestChange, LargestChange));

    [Call(Development = true)]
    static void GiveItem(Player player, int item, int count)
    {
        if (count < 0) player.Inventory.Pay(item, -(long)count);
        else player.Inventory.Grant(item, count);
    }

    /// <summary>Lets the server's clock jump ahead, for scripts with several clients.</summary>
    [Call(Development = true)]
    static void SkipTime(Player player, int seconds) => player.Realm.Server.Skip(player.Realm, TimeSpan.FromSeconds(Math.Max(0, seconds)));

    /// <summary>Goes to that main task.</summary>
    [Call(Development = true)]
    static void CheckMissionTaskSuccess(Player player, int id) => player.Get<Tasks>().Main.GoTo(id);

    /// <param name="awake">1 also wakes the waystones of that map.</param>
    /// <param name="but">The monster that is left there.</param>
    [Call(Development = true)]
    static void CheckAllMapUnlock(Player player, int map, int difficulty, int awake, string but = "") =>
        player.Get<Exploration>().GoTo(map, difficulty, awake == 1, but);

    /// <param name="but">The cell of what is left to do on the expedition.</param>
    [Call(Development = true)]
    static void UnlockAllBigMap(Player player, int but) => player.Get<Expedition>().TakeAll(but);

    [Call(Development = true)]
    static void UnlockAllGuanqia(Player player) => player.Get<CastleChallenge>().UnlockAll();
}
