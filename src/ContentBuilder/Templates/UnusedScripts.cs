using System.Text.RegularExpressions;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Finds unit scripts that nothing uses: no template or tree names them or a subclass, and no code adds them to an object.</summary>
public static partial class UnusedScripts
{
    /// <summary>For authors of templates, although the game's own have no use for them yet.</summary>
    static readonly HashSet<string> vocabulary = [nameof(PVEEnemyLocalScaleFollowParent), nameof(BossSkill99904), nameof(BossSkill99912)];

    public static List<string> Find(string contentDir, string codeDir)
    {
        var used = Words(contentDir, "*.xml", Name()).Concat(Words(contentDir, "*.json", Name())).Concat(Words(codeDir, "*.cs", AddedType())).ToHashSet();
        var scripts = GameCode.Types.Where(static type => !type.IsAbstract && !type.IsNested && IsScript(type)).ToList();
        var usedScripts = scripts.FindAll(type => used.Contains(type.Name));
        return [.. scripts.Where(type => !usedScripts.Exists(type.IsAssignableFrom)).Select(static type => type.Name).Except(vocabulary)
            .Order(StringComparer.Ordinal)];
    }

    static bool IsScript(Type type) => type.IsAssignableTo(typeof(UnitScript)) || type.Name.StartsWith("NFActionMount", StringComparison.Ordinal);

    static IEnumerable<string> Words(string dir, string files, Regex word) =>
        from file in Directory.EnumerateFiles(dir, files, SearchOption.AllDirectories)
        from match in word.Matches(File.ReadAllText(file))
        select match.Value;

    [GeneratedRegex(@"\b[A-Z]\w+")]
    private static partial Regex Name();

    [GeneratedRegex(@"(?<=\.(Get)?(OrAdd|Add)<)\w+(?=>\()")]
    private static partial Regex AddedType();
}
