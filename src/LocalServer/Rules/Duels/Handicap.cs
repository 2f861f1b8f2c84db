namespace Keepfall.LocalServer;

/// <summary>
/// What makes a resident weaker or stronger for a player who is past his first opponents: his wins and losses, so that duels don't become hard all at once.
/// </summary>
/// <param name="Health">The share that it has of its own.</param>
/// <param name="Step">The levels that it may be above the player's: 1 after many wins, -1 after two losses in a row, else 0.</param>
readonly record struct Handicap(float Health, int Step)
{
    const int Losses = 2;
    const int WinsAhead = 2;
    const float LeastHealth = .5f;

    public static Handicap For(Player player)
    {
        var (standing, losses) = (player.Get<Standing>(), player.Get<DuelHistory>().LossStreak);
        // Wins beyond two of three duels, the first opponents aside.
        var ahead = player.IsVeteran ? 0 : Math.Max(0, standing.Wins - FirstOpponent.Count - 2 * standing.Losses);
        return new(player.IsVeteran ? 1 : HealthFor(standing.Wins, ahead, losses), losses >= Losses ? -1 : ahead >= WinsAhead ? 1 : 0);
    }

    /// <summary>A resident's level: its own, but at least one below the player's and at most the step above it.</summary>
    public int Near(int own, int players) => Math.Max(1, Math.Clamp(own, players - 1, players + Step));

    public int DifficultyOf(Resident resident) => Math.Clamp((resident.Tier + 1) / 2 + Step, AILevelOfDifficulty.MinLevel, AILevelOfDifficulty.MaxLevel);

    static float HealthFor(int wins, int ahead, int lossesInARow)
    {
        // What it has before the first win, how much more with each, how much less with each loss in a row after the first,
        // and how much more with each win beyond two of three duels.
        if (ZMethodTool.Split(Tables.Parameters.Text("npc_health"), ',', 0f) is not [var start, var each, var less, var strong]) return 1;
        return Math.Max(LeastHealth, Math.Min(1, start + each * wins + strong * ahead) - less * Math.Max(0, lossesInARow - 1));
    }
}
