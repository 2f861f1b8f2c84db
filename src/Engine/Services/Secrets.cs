using System.Text;

namespace Keepfall.Engine;

/// <summary>
/// Credentials that outlive the program. They stay out of the settings, which players edit and send with bug reports: each has a file
/// that only its owner can read. Without a folder they last as long as the program runs.
/// </summary>
public static class Secrets
{
    static readonly Dictionary<string, string> values = [];
    static string? folder;

    /// <param name="path">Null keeps them in memory, as in tests.</param>
    public static void Open(string? path)
    {
        folder = path;
        values.Clear();
    }

    /// <summary>Empty when there is none.</summary>
    public static string Text(string key) =>
        values.GetValueOrDefault(key) ?? (folder is not null && Files.ReadKept(Path.Combine(folder, key)) is { } bytes ? Encoding.UTF8.GetString(bytes) : "");

    public static void Set(string key, string value)
    {
        values[key] = value;
        if (folder is not null) Files.Keep(Path.Combine(folder, key), Encoding.UTF8.GetBytes(value), ownerOnly: true);
    }

    public static void DeleteAll()
    {
        values.Clear();
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }
}
