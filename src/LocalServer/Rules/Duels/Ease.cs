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
        var losses = player.Get<DuelHistory>().LossStreak;
        // What it has before the first win, how much more with each, and how much less with each loss in a row after the first.
        var health = ZMethodTool.Split(Tables.Parameters.Text("npc_health"), ',', 0f) is [var start, var more, var less] && !player.IsVeteran
            ? Math.Max(LeastHealth, Math.Min(1, start + more * player.Get<Standing>().Wins) - less * Math.Max(0, losses - 1)) : 1;
        return new(health, losses >= Losses ? 1 : 0);
    }

    /// <summary>A resident's level: at most the player's, and at most one below it.</summary>
    public int Near(int own, int players) => Math.Max(1, Math.Clamp(own, players - 1, players - Down));

    public int DifficultyOf(Resident resident) => Math.Clamp((resident.Tier + 1) / 2 - Down, AILevelOfDifficulty.MinLevel, AILevelOfDifficulty.MaxLevel);
}
