using System.Collections;

namespace Keepfall.Game;

/// <summary>The game's texts by number.</summary>
public static class Language
{
    public static Dictionary<int, string> Texts { get; private set; } = [];

    /// <summary>Takes the table of texts in the place of the old ones.</summary>
    public static void SetLanguageData(Dictionary<int, Hashtable> rows) => Texts = rows.ToDictionary(row => row.Key, row => row.Value.GetVal("value_cn", ""));

    /// <summary>The text of a number; empty when there is none.</summary>
    public static string Get(int id) => Texts.GetValueOrDefault(id, "");
}
