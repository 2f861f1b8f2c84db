namespace Keepfall.LocalServer;

/// <summary>How far a resident goes towards a player who is past his first opponents, so that neither their end nor a bad day is a cliff.</summary>
/// <param name="Health">The share that it has of its own.</param>
/// <param name="Down">1 for a player who has lost twice in a row, else 0.</param>
readonly record struct Ease(float Health, int Down)
{
    const int Losses = 2;
    const float LeastHealth = .5f;

    public static Ease For(Player player)
    {
        var (standing, losses) = (player.Get<Standing>(), player.Get<DuelHistory>().LossStreak);
        return new(player.IsVeteran ? 1 : HealthFor(standing.Wins, standing.Losses, losses), losses >= Losses ? 1 : 0);
    }

    /// <summary>A resident's level: at most the player's, and at most one below it.</summary>
    public int Near(int own, int players) => Math.Max(1, Math.Clamp(own, players - 1, players - Down));

    public int DifficultyOf(Resident resident) => Math.Clamp((resident.Tier + 1) / 2 - Down, AILevelOfDifficulty.MinLevel, AILevelOfDifficulty.MaxLevel);

    static float HealthFor(int wins, int losses, int lossesInARow)
    {
        // What it has before the first win, how much more with each, how much less with each loss in a row after the first,
        // and how much more with each win beyond two of three duels.
        if (ZMethodTool.Split(Tables.Parameters.Text("npc_health"), ',', 0f) is not [var start, var each, var less, var strong]) return 1;
        var ahead = Math.Max(0, wins - FirstOpponent.Count - 2 * losses);
        return Math.Max(LeastHealth, Math.Min(1, start + each * wins + strong * ahead) - less * Math.Max(0, lossesInARow - 1));
    }
}
