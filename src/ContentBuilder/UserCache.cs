using System.Security.Cryptography;
using System.Text;
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>Caches results that are slow to make, for all work trees of the user. Its files may be deleted at any time.</summary>
public static class UserCache
{
    /// <summary>The kinds of results, each in a folder of its own.</summary>
    public const string Pictures = "pictures", Packages = "packages";

    /// <summary>Not the name of the player's folder in any case of letters: on some systems both lie side by side.</summary>
    public static string Folder { get; } = Path.Combine(Root(), "keepfall-build");

    /// <summary>Returns the result stored for a key, which is made first if it is missing. Several processes may ask for it at once.</summary>
    public static byte[] GetOrMake(string kind, string key, Func<byte[]> make)
    {
        var path = Path.Combine(Folder, kind, Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(key))));
        try
        {
            return File.ReadAllBytes(path);
        }
        catch (IOException)
        {
            var bytes = make();
            Files.WriteWhole(path, file => file.Write(bytes));
            return bytes;
        }
    }

    /// <summary>Removes the results that no build has used for a month.</summary>
    /// <param name="folder">For tests; otherwise <see cref="Folder"/>.</param>
    public static void RemoveOld(string? folder = null)
    {
        foreach (var kind in (string[])[Pictures, Packages])
        {
            var results = new DirectoryInfo(Path.Combine(folder ?? Folder, kind));
            foreach (var file in results.Exists ? results.EnumerateFiles() : [])
                if (DateTime.UtcNow - file.LastAccessTimeUtc > TimeSpan.FromDays(30)) file.Delete();
        }
    }

    static string Root() =>
        OperatingSystem.IsWindows() ? Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData)
        : Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } folder ? folder
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), OperatingSystem.IsMacOS() ? "Library/Caches" : ".cache");
}
