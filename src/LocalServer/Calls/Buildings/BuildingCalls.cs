namespace Keepfall.LocalServer;

static class BuildingCalls
{
    [Call]
    static object GetUserSysBuilding(Player player) =>
        player.Get<Buildings>().All.Select(building => new { build_type = building.Key, level = building.Value.Level, start_time = building.Value.Since });

    /// <param name="clientTime">Only the server's clock counts.</param>
    [Call]
    static Hashtable GetBuildHoldonPrize(Player player, int type, long clientTime) => player.Get<Buildings>().Collect((MainSystemType)type).ToTable();

    /// <param name="hero">For levels that give a hero of choice; none does.</param>
    /// <returns>The prize table of what was collected first, if there was anything.</returns>
    [Call]
    static Hashtable[] UpdateBuildLevel(Player player, int type, int hero) =>
        player.Get<Buildings>().LevelUp((MainSystemType)type) is { Count: > 0 } collected ? [collected.ToTable()] : [];
}
