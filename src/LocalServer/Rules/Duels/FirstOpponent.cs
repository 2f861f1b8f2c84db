namespace Keepfall.LocalServer;

/// <summary>An entry of the parameter "npc_new": whom a beginner with so many wins meets, and what beating it pays.</summary>
sealed record FirstOpponent(Row Formation, int Level, int Difficulty, int Points)
{
    public static int Count => Tables.Parameters.Text("npc_new").Split('|').Length;

    /// <summary>Null once the player is past them.</summary>
    public static FirstOpponent? For(Player player)
    {
        if (player.IsVeteran) return null;
        foreach (var entry in Tables.Parameters.Text("npc_new").Split('|'))
            if (ZMethodTool.Split(entry, ',', 0) is [var wins, var formation, var level, var difficulty, var points] && wins == player.Get<Standing>().Wins)
                return new(Tables.Get("npc_formation")[formation], level, difficulty, points);
        return null;
    }
}
