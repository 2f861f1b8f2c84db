using System.Security.Cryptography;
using System.Text;
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>Caches results that are slow to make, for all work trees of the user. Its files may be deleted at any time.</summary>
public static class UserCache
{
    public static string Folder { get; } = Path.Combine(Root(), "keepfall");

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

    /// <summary>Removes what no build has used for a month.</summary>
    public static void RemoveOld()
    {
        foreach (var file in Directory.Exists(Folder) ? Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories) : [])
        {
            if (DateTime.UtcNow - File.GetLastAccessTimeUtc(file) > TimeSpan.FromDays(30))
                File.Delete(file);
        }
    }

    static string Root() =>
        OperatingSystem.IsWindows() ? Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData)
        : Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } folder ? folder
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), OperatingSystem.IsMacOS() ? "Library/Caches" : ".cache");
}
