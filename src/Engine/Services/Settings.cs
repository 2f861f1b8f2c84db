using System.Globalization;
using System.Text.Json;

namespace Keepfall.Engine;

/// <summary>Persistent key-value settings in one file. Until a file is opened they live in memory only.</summary>
public static class Settings
{
    static readonly Lock Guard = new();
    static Dictionary<string, string> values = [];
    static readonly Dictionary<string, string> given = [];
    static BackedUpFile? file;
    static bool changed;

    /// <summary>Reads the stored values; from the backup when the file is damaged.</summary>
    public static void Open(string path)
    {
        lock (Guard)
        {
            var stored = new BackedUpFile(path, "设置文件");
            values = stored.Read(Parse) ?? [];
            file = stored;
            changed = false;
        }
    }

    /// <summary>
    /// Sets a default for this installation, such as a server address. It applies when no value is stored, is never saved and survives
    /// <see cref="DeleteAll"/>.
    /// </summary>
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
        lock (Guard)
        {
            changed |= values.GetValueOrDefault(key) != value;
            values[key] = value;
        }
    }

    public static bool Has(string key) => Read(key) is not null;

    public static void Delete(string key)
    {
        lock (Guard) changed |= values.Remove(key);
    }

    public static void DeleteAll()
    {
        lock (Guard)
        {
            changed = true;
            values.Clear();
        }
    }

    /// <summary>Writes the values to the file if any has changed. When that fails, say on a full disk, they still hold for this run.</summary>
    public static void Save()
    {
        lock (Guard)
            if (changed && file is not null) changed = !file.Write(JsonSerializer.SerializeToUtf8Bytes(values));
    }

    /// <summary>Forgets the file and all values.</summary>
    public static void Close()
    {
        lock (Guard)
        {
            file = null;
            values = [];
            given.Clear();
        }
    }

    /// <summary>Hand-edited values that aren't strings are kept as their JSON text.</summary>
    static Dictionary<string, string>? Parse(byte[] bytes)
    {
        try
        {
            // Unlike a span, a stream may begin with a byte order mark.
            return JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(new MemoryStream(bytes))
                ?.ToDictionary(pair => pair.Key, pair => pair.Value.ToString());
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            return null;
        }
    }

    static string? Read(string key)
    {
        lock (Guard) return values.GetValueOrDefault(key) ?? given.GetValueOrDefault(key);
    }
}
