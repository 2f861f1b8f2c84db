using System.Globalization;
using System.Text.Json;

namespace Keepfall.Engine;

/// <summary>Small values that outlive the program, by any text as key. Kept in one file; without one they last as long as the program runs.</summary>
public static class Settings
{
    static readonly Lock Guard = new();
    static Dictionary<string, string> values = [];
    static readonly Dictionary<string, string> given = [];
    static string? file;

    /// <summary>Reads the stored values. A damaged file is set aside, not lost, and the game starts with none.</summary>
    public static void Open(string path)
    {
        lock (Guard)
        {
            file = path;
            values = [];
            if (Files.ReadKept(path) is not { } stored) return;
            try
            {
                // A stream may begin with the mark that some editors put there.
                values = JsonSerializer.Deserialize<Dictionary<string, string>>(new MemoryStream(stored)) ?? [];
            }
            catch (JsonException e)
            {
                var aside = Files.Keep(path + ".damaged", stored) ? "; kept as .damaged" : "";
                Log.Error($"{path}: the stored settings can't be read ({e.Message}){aside}");
            }
        }
    }

    /// <summary>A value of this installation, such as a server's address. It holds where nothing is stored; it is never stored itself and stays when all is deleted.</summary>
    public static void Give(string key, string value)
    {
        lock (Guard) given[key] = value;
    }

    public static int Int(string key, int fallback = 0) =>
        Read(key) is { } text && int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public static float Float(string key, float fallback = 0) =>
        Read(key) is { } text && float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public static string Text(string key, string fallback = "") => Read(key) ?? fallback;

    public static void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public static void Set(string key, string value)
    {
        lock (Guard) values[key] = value;
    }

    public static bool Has(string key) => Read(key) is not null;

    public static void Delete(string key)
    {
        lock (Guard) values.Remove(key);
    }

    public static void DeleteAll()
    {
        lock (Guard) values.Clear();
    }

    /// <summary>Writes the values to the file. When that fails, say on a full disk, they still hold for this run.</summary>
    public static void Save()
    {
        lock (Guard)
            if (file is not null) Files.Keep(file, JsonSerializer.SerializeToUtf8Bytes(values));
    }

    /// <summary>Forgets the file and all values; tests start here.</summary>
    public static void Close()
    {
        lock (Guard)
        {
            (file, values) = (null, []);
            given.Clear();
        }
    }

    static string? Read(string key)
    {
        lock (Guard) return values.GetValueOrDefault(key) ?? given.GetValueOrDefault(key);
    }
}
