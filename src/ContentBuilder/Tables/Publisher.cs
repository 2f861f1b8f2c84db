using System.Text.RegularExpressions;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Puts the built configuration where the content server has its files.</summary>
public static partial class Publisher
{
    /// <summary>Writes both files under a version. Clients that are older, or have an older one, download them.</summary>
    public static void Publish(string outputDir, string publishedDir, string version)
    {
        if (!Version().IsMatch(version)) throw new ArgumentException($"a version is numbers joined by dots, not {version}", nameof(version));
        using var bundle = new AssetBundle(Path.Combine(outputDir, ConfigFile.BUNDLE));
        foreach (var name in bundle.Names(ConfigFile.WHOLE_FOLDER))
            Files.WriteWhole(Path.Combine(publishedDir, $"{name}{version}.vyr"), file => file.Write(bundle.Load<DataFile>(ConfigFile.WHOLE_FOLDER, name)!.Bytes.Span));
    }

    [GeneratedRegex(@"^\d+(\.\d+)*$")]
    private static partial Regex Version();
}
