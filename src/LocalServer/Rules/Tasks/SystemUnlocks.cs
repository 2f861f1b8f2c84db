namespace Keepfall.LocalServer;

/// <summary>Which systems of the game are open, by "system_unlock". The client applies the same table by itself.</summary>
static class SystemUnlocks
{
    /// <summary>The "unlock_type" of a row.</summary>
    const int ByWaystones = 1, ByPoints = 2, ByGrade = 3;

    /// <summary>The "count" of a system that stays locked, since nothing lies behind it.</summary>
    const string NotBuilt = "999999";

    /// <summary>Whether any player can open it.</summary>
    public static bool Exists(int system) => system == 0 || Tables.Get("system_unlock")[system].Text("count") != NotBuilt;

    public static bool IsOpen(int system, Player player)
    {
        if (system == 0) return true;
        var row = Tables.Get("system_unlock")[system];
        return row.Int("unlock_type") switch
        {
            ByWaystones => player.Get<Exploration>().HasReached(row.Text("count")),
            ByPoints => player.Get<Standing>().BestPoints >= row.Int("count"),
            ByGrade => player.Get<Heroes>().Grade >= row.Int("count"),
            _ => false,
        };
    }
}
