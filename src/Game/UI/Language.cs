namespace Keepfall.Game;

/// <summary>The game's texts by number.</summary>
public static class Language
{
    /// <summary>What the configuration loads.</summary>
    public static Dictionary<int, string> Texts { get; } = [];

    /// <summary>The text of a number; empty when there is none.</summary>
    public static string Get(int id) => Texts.GetValueOrDefault(id, "");
}
