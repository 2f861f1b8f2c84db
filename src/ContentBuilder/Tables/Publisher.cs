using System.Text.Json;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Puts built bundles where the content server finds them. Clients with older ones download them.</summary>
public static class Publisher
{
    /// <param name="Fingerprint">The hash of the sources.</param>
    /// <param name="Hash">The hash of the bundle.</param>
    sealed record Published(string Version, string Fingerprint, string Hash);

    /// <summary>
    /// Publishes each bundle that has changed since the last time, and the configuration if it has, as the next version. That is always newer than
    /// the program, because a friend's program of the same version may have come with other bundles. Equal ones aren't downloaded.
    /// </summary>
    /// <param name="program">The program's own version.</param>
    public static void PublishChanges(string outputDir, string publishedDir, string program)
    {
        // Nobody builds the content of a published program, and its folder may be read-only.
        using var alone = ProjectContent.HasSources ? FolderLock.Take(outputDir) : null;
        var notes = Path.Combine(publishedDir, "bundles.json");
        var known = ReadNotes(notes);
        foreach (var (name, bundle) in known)
            if (VLaunch.CheckVersion(bundle.Version, program) != 1) known.Remove(name);
        var offered = Path.Combine(publishedDir, "ab_version.txt");
        // Even when the notes are lost, versions continue from the offered ones, which clients may have.
        var versions = File.Exists(offered) ? VLaunch.BundleVersions(File.ReadAllText(offered)).Values.ToList() : [];
        versions.AddRange(known.Values.Select(bundle => bundle.Version));
        var next = Next(versions.Append(program));
        var changed = !File.Exists(offered);
        foreach (var path in Directory.EnumerateFiles(outputDir))
        {
            var (name, fingerprint) = (Path.GetFileName(path), Convert.ToHexString(BundleWriter.ReadFingerprint(path) ?? []));
            var before = known.GetValueOrDefault(name);
            if (before?.Fingerprint == fingerprint) continue;
            if (ZAssetBundle.HashOf(path) is not { } hash) continue;
            var version = before?.Hash == hash ? before.Version : next;
            if (name == ConfigFile.BUNDLE && version == next) PublishTables(outputDir, publishedDir, version);
            known[name] = new(version, fingerprint, hash);
            changed = true;
        }
        if (!changed) return;
        Files.WriteWhole(offered, file =>
        {
            using var text = new StreamWriter(file);
            text.Write(string.Join('|', known.Select(bundle => $"{bundle.Key},{bundle.Value.Version},{bundle.Value.Hash}")));
        });
        Files.WriteWhole(notes, file => JsonSerializer.Serialize(file, known));
    }

    /// <summary>Writes both configuration files with the version in their names, and deletes the older ones.</summary>
    static void PublishTables(string outputDir, string publishedDir, string version)
    {
        var old = Directory.Exists(publishedDir) ? Directory.GetFiles(publishedDir, "*.vyr") : [];
        using var bundle = new AssetBundle(Path.Combine(outputDir, ConfigFile.BUNDLE));
        foreach (var name in bundle.Names(ConfigFile.WHOLE_FOLDER))
        {
            var data = bundle.Load<DataFile>(ConfigFile.WHOLE_FOLDER, name)!;
            Files.WriteWhole(Path.Combine(publishedDir, $"{name}{version}.vyr"), file => file.Write(data.Bytes.Span));
        }
        foreach (var path in old.Where(path => !path.EndsWith(version + ".vyr", StringComparison.Ordinal))) File.Delete(path);
    }

    /// <summary>The newest version with its last number raised by one.</summary>
    static string Next(IEnumerable<string> versions)
    {
        var numbers = versions.Aggregate((newest, version) => VLaunch.CheckVersion(version, newest) == 1 ? version : newest).Split('.');
        return string.Join('.', [.. numbers[..^1], (int.TryParse(numbers[^1], out var last) ? last : 0) + 1]);
    }

    /// <summary>Damaged notes count as none: everything is published anew.</summary>
    static Dictionary<string, Published> ReadNotes(string path)
    {
        try
        {
            var notes = Files.ReadKept(path) is { } bytes ? JsonSerializer.Deserialize<Dictionary<string, Published?>>(bytes) : null;
            return (notes ?? []).Where(note => note.Value is { Version: not null, Hash: not null }).ToDictionary(note => note.Key, note => note.Value!);
        }
        catch (JsonException e)
        {
            Log.Warning($"{path} is damaged and written anew: {e.Message}");
            return [];
        }
    }
}
