using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>
/// Finds the assets of the opened bundles, and the tables, trees and parameters, that no template, table, rig, code or test names. It
/// compares words, so it misses an unused asset whose name also means something else, and one that only another unused asset names.
/// </summary>
public static partial class UnusedAssets
{
    /// <summary>Used without being named. A name with a fixed part, such as <c>bar-{color}</c> or <c>"MainStage_" + skin</c>, needs no entry.</summary>
    static readonly string[] Unnamed =
    [
        "^tables/(?!sources/)",                     // built from the rows, loaded by id
        "^ui/(samples|scenes)/|/effects-wall$",     // pages of the studio
        @"^fnmodles/nmodels/[\w-]+_\d+$",           // a model and the id of a skin
        @"^feffects/effects/link-belt_\d$",         // from level 10 and 20 on
        "^entity/(monster|summon)/.*-(snow|maple)$", // a monster or shot and its chapter
        "^imageatlas/skillqualityui/",              // kind of card and quality
        "^imageatlas/delayima/",                    // kind of network and strength of the signal
        @"^imageatlas/shopicon/\d+_[01]$",          // an offer before and after its purchase
        @"^imageatlas/(guanqia|smallgq)/(challenge-)?\d+_[012]$", // a hero, and how far his challenge is
        "^imageatlas/shopicon/pile-",               // a currency and the place of its offer
        @"^ui/buildings/[a-z]+M\d$",                // a building and its stage
        "^imageatlas/novicehead/",                  // who speaks, and in what mood
        "^_uitexture/(loading|login)/",             // layers, by ui/launch/layer
    ];

    /// <summary>Returns their addresses: bundle/folder/name.</summary>
    public static List<string> Find(string contentDir, params string[] codeDirs)
    {
        var text = string.Join('\n', [.. Sources(contentDir, "*.xml"), .. Sources(contentDir, "*.json"), .. codeDirs.SelectMany(dir => Sources(dir, "*.cs"))]);
        var words = Word().Matches(text).Select(match => match.Value).ToHashSet(StringComparer.OrdinalIgnoreCase);
        var patterns = Patterns(text);
        var assets =
            from bundle in Assets.Opened
            from folder in bundle.Folders
            from name in bundle.Names(folder)
            select (Folder: $"{bundle.Name}/{folder}", Name: name);
        var tables = Path.Combine(contentDir, "tables");
        var sources =
            from name in Directory.EnumerateFiles(tables, "*.json", SearchOption.AllDirectories).Select(Path.GetFileNameWithoutExtension)
                .Concat(JsonNode.Parse(File.ReadAllText(Path.Combine(tables, "parameters.json")))!.AsObject().Select(parameter => parameter.Key))
            select (Folder: "tables/sources", Name: name);
        return
        [
            .. from asset in assets.Concat(sources)
               let address = $"{asset.Folder}/{asset.Name}"
               where !Word().Matches(asset.Name).All(word => IsNamed(word.Value)) && !Unnamed.Any(pattern => Regex.IsMatch(address, pattern))
               orderby address
               select address,
        ];

        bool IsNamed(string word) =>
            words.Contains(word) || patterns.Any(pattern => pattern.Match(word) is { Success: true } match && match.Groups.Values.Skip(1).All(FillsGap));

        bool FillsGap(Group gap) => gap.Length == 0 || words.Contains(gap.Value) || gap.Value.All(char.IsAsciiDigit);
    }

    /// <summary>The texts of the files, without the places where an asset gets its name.</summary>
    static IEnumerable<string> Sources(string dir, string kind) =>
        from file in Directory.EnumerateFiles(dir, kind, SearchOption.AllDirectories)
        let text = CommentOrOwnName().Replace(File.ReadAllText(file), "")
        select Path.GetFileName(file) is "icons.json" or "sounds.json" or "parameters.json" ? Key().Replace(text, "") : text;

    /// <summary>Names that templates and code put together from pieces. Each variable piece is a group.</summary>
    static List<Regex> Patterns(string text) =>
    [
        .. from name in NameWithGaps().Matches(Joint().Replace(text, "{}")).Select(match => Gap().Replace(match.Value, "(.*)")).Distinct()
           where name.Count(char.IsLetter) > 1
           select new Regex($"^{name}$", RegexOptions.IgnoreCase),
    ];

    [GeneratedRegex(@"[\w-]+")]
    private static partial Regex Word();

    [GeneratedRegex(@"^\s*//.*|<!--.*?-->|(?<=<(?:object|use)\b[^>\n]*) name=""[^""]*""", RegexOptions.Multiline)]
    private static partial Regex CommentOrOwnName();

    [GeneratedRegex(@"""[^""\n]+"":")]
    private static partial Regex Key();

    /// <summary>The end of a string literal at which code adds to it.</summary>
    [GeneratedRegex(@"(?<=\w[-_]?)"" \+ \w*|(?<= \+ )""(?=[-_])")]
    private static partial Regex Joint();

    [GeneratedRegex(@"(?<![\w-])[\w-]*(?:\{[^{}\n]*\}[\w-]*)+")]
    private static partial Regex NameWithGaps();

    [GeneratedRegex(@"\{[^{}]*\}")]
    private static partial Regex Gap();
}
