namespace Keepfall.LocalServer;

/// <summary>The debug console's cheats.</summary>
static class CheatCalls
{
    const int LargestChange = 100000;

    [Call(Development = true)]
    static void ChangeWeiwang(Player player, int change) => player.Get<Standing>().AddPoints(Math.Clamp(change, -LargestChange, LargestChange));

    /// <summary>The exploration, its tasks and the castle challenge have no state to change yet.</summary>
    [Call("CheckAllMapUnlock", "CheckMissionTaskSuccess", "UnlockAllGuanqia", Development = true, StandIn = true)]
    static void NotOpenYet(params object?[] ignored) => throw new RefusedException("这个玩法暂未开放");
}
