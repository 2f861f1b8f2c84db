using System.Globalization;

namespace Keepfall.Game;

/// <summary>Small values that are kept on this device for each player.</summary>
public static partial class JRedPointTools
{
    /// <summary>The player's id, which prefixes every key.</summary>
    [OfPlayer] public static string? userIdStr;

    /// <summary>The full key of a value, for services that know no players.</summary>
    public static string KeyOf(string key) => userIdStr + key;

    public static void SetBool(string key, bool value) => SetInt(key, value ? 1 : 0);

    public static bool GetBool(string key, bool defualtevalue = false) => GetInt(key, defualtevalue ? 1 : 0) == 1;

    public static void SetInt(string key, int value) => Settings.Set(userIdStr + key, value);

    public static int GetInt(string key, int defualteValue = 0) => Settings.Int(userIdStr + key, defualteValue);

    public static void SetString(string key, string value) => Settings.Set(userIdStr + key, value);

    public static string GetString(string key, string defualtevalue = "") => Settings.Text(userIdStr + key, defualtevalue);

    public static List<T> GetList<T>(string key) where T : IParsable<T> => [.. ZMethodTool.Split<T>(GetString(key), ',', default!)];

    public static void SetList<T>(string key, IEnumerable<T>? list) => SetString(key, list.Join(','));

    /// <summary>Adds the value unless the list has it.</summary>
    public static void AddList<T>(string key, T value) where T : IParsable<T>
    {
        var list = GetList<T>(key);
        if (!list.Contains(value)) SetList(key, list.Append(value));
    }

    /// <summary>Adds all values, duplicates included.</summary>
    public static void AddList<T>(string key, IEnumerable<T> values) where T : IParsable<T> => SetList(key, GetList<T>(key).Concat(values));

    public static void ClearList(string key) => SetString(key, "");

    /// <summary>Culture-invariant form of a time, for storing.</summary>
    static string Stamp(DateTime time) => time.ToString("s", CultureInfo.InvariantCulture);
}
