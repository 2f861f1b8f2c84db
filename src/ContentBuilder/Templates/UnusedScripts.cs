using System.Text.RegularExpressions;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Finds the unit scripts that no template and no tree names, neither themselves nor through a subclass.</summary>
public static partial class UnusedScripts
{
    public static List<string> Find(string contentDir)
    {
        var named = Directory.EnumerateFiles(contentDir, "*.xml", SearchOption.AllDirectories)
            .Concat(Directory.EnumerateFiles(Path.Combine(contentDir, "tables"), "*.json", SearchOption.AllDirectories))
            .SelectMany(file => ScriptName().Matches(File.ReadAllText(file)).Select(match => match.Value))
            .ToHashSet();
        var scripts = typeof(UnitScript).Assembly.GetTypes().Where(type => type is { IsAbstract: false, IsNested: false } && ScriptName().IsMatch(type.Name)).ToList();
        var used = scripts.FindAll(type => named.Contains(type.Name));
        return [.. scripts.Where(type => !used.Exists(type.IsAssignableFrom)).Select(type => type.Name).Order(StringComparer.Ordinal)];
    }

    [GeneratedRegex(@"\bNFActionMount\w+")]
    private static partial Regex ScriptName();
}
