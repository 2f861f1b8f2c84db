using System.Security.Cryptography;
using System.Text.Json;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Gives the content server what was built. Clients that are older, or have an older copy, download it.</summary>
public static class Publisher
{
    /// <summary>What the program needs before it can download anything comes with it, and is new to no client until it changes.</summary>
    static readonly HashSet<string> comesWithTheProgram = ["_fonts", "_uitexture", "imageatlas", "sounds", "ui"];

    /// <param name="Fingerprint">Of what the bundle was built from.</param>
    /// <param name="Hash">Of what was built.</param>
    sealed record Published(string Version, string Fingerprint, string Hash);

    /// <summary>Offers each bundle that has changed since the last time, and the configuration if it has, as the next version.</summary>
    /// <param name="program">The program's own version.</param>
    public static void PublishChanges(string outputDir, string publishedDir, string program)
    {
        using var alone = FolderLock.Take(outputDir);
        var notes = Path.Combine(publishedDir, "bundles.json");
        var known = File.Exists(notes) ? JsonSerializer.Deserialize<Dictionary<string, Published>>(File.ReadAllText(notes))! : [];
        var next = Next(known.Values.Select(bundle => bundle.Version).Append(program));
        var changed = false;
        foreach (var path in Directory.EnumerateFiles(outputDir))
        {
            var (name, fingerprint) = (Path.GetFileName(path), Convert.ToHexString(BundleWriter.ReadFingerprint(path) ?? []));
            var before = known.GetValueOrDefault(name);
            if (before?.Fingerprint == fingerprint) continue;
            var hash = Hash(path);
            var version = before is null && comesWithTheProgram.Contains(name) ? program : before?.Hash == hash ? before.Version : next;
            if (name == ConfigFile.BUNDLE && version == next) PublishTables(outputDir, publishedDir, version);
            known[name] = new(version, fingerprint, hash);
            changed = true;
        }
        if (!changed) return;
        Files.WriteWhole(Path.Combine(publishedDir, "ab_version.txt"), file =>
        {
            using var text = new StreamWriter(file);
            text.Write(string.Join('|', known.Where(bundle => bundle.Key != ConfigFile.BUNDLE).Select(bundle => $"{bundle.Key},{bundle.Value.Version}")));
        });
        Files.WriteWhole(notes, file => JsonSerializer.Serialize(file, known));
    }

    /// <summary>Writes both configuration files under a version, in the place of older ones.</summary>
    static void PublishTables(string outputDir, string publishedDir, string version)
    {
        var old = Directory.Exists(publishedDir) ? Directory.GetFiles(publishedDir, "*.vyr") : [];
        using var bundle = new AssetBundle(Path.Combine(outputDir, ConfigFile.BUNDLE));
        foreach (var name in bundle.Names(ConfigFile.WHOLE_FOLDER))
            Files.WriteWhole(Path.Combine(publishedDir, $"{name}{version}.vyr"), file => file.Write(bundle.Load<DataFile>(ConfigFile.WHOLE_FOLDER, name)!.Bytes.Span));
        foreach (var path in old) File.Delete(path);
    }

    /// <summary>One more than the newest.</summary>
    static string Next(IEnumerable<string> versions)
    {
        var numbers = versions.Aggregate((newest, version) => VLaunch.CheckVersion(version, newest) == 1 ? version : newest).Split('.');
        return string.Join('.', [.. numbers[..^1], int.Parse(numbers[^1]) + 1]);
    }

    /// <summary>Of all but the head: a new builder writes another fingerprint there, and mostly the same bundle after it.</summary>
    static string Hash(string path)
    {
        using var file = File.OpenRead(path);
        file.Position = AssetBundle.HeaderLength;
        return Convert.ToHexString(SHA256.HashData(file));
    }
}
