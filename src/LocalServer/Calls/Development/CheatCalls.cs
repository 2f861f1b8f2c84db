namespace Keepfall.LocalServer;

/// <summary>The debug console's cheats. Those for the exploration, its tasks and the castle challenge come with these modes.</summary>
static class CheatCalls
{
    const int LargestChange = 100000;

    [Call(Development = true)]
    static void ChangeWeiwang(Player player, int change) => player.Get<Standing>().AddPoints(Math.Clamp(change, -LargestChange, LargestChange));
}
