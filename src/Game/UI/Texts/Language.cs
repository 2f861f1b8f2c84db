using System.Collections;

namespace Keepfall.Game;

/// <summary>The game's texts, by their number in the text table.</summary>
public static class Language
{
    static Dictionary<int, string> texts = [];

    /// <summary>Replaces all texts.</summary>
    public static void SetLanguageData(Dictionary<int, Hashtable> rows) => texts = rows.ToDictionary(row => row.Key, row => row.Value.GetVal("value_cn", ""));

    /// <summary>Returns an empty text for an unknown number.</summary>
    public static string Get(int languageId) => texts.GetValueOrDefault(languageId, "");

    /// <summary>The text with its placeholders filled.</summary>
    public static string Get(int languageId, params object[] args) => string.Format(Get(languageId), args);

    /// <summary>Falls back to the member's name if the text is missing.</summary>
    public static string Get(LanguageValueType id) => texts.GetValueOrDefault((int)id) ?? id.ToString();
}
