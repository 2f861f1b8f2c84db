using System.Text.RegularExpressions;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Finds the unit scripts that no template and no tree names, neither themselves nor through a subclass, and that no code adds to an object.</summary>
public static partial class UnusedScripts
{
    public static List<string> Find(string contentDir, string codeDir)
    {
        var used = Words(contentDir, "*.xml", Name()).Concat(Words(contentDir, "*.json", Name())).Concat(Words(codeDir, "*.cs", AddedType())).ToHashSet();
        var scripts = typeof(UnitScript).Assembly.GetTypes().Where(static type => !type.IsAbstract && !type.IsNested && IsScript(type)).ToList();
        var usedScripts = scripts.FindAll(type => used.Contains(type.Name));
        return [.. scripts.Where(type => !usedScripts.Exists(type.IsAssignableFrom)).Select(static type => type.Name).Order(StringComparer.Ordinal)];
    }

    static bool IsScript(Type type) => type.IsAssignableTo(typeof(UnitScript)) || type.Name.StartsWith("NFActionMount", StringComparison.Ordinal);

    static IEnumerable<string> Words(string dir, string files, Regex word) =>
        Directory.EnumerateFiles(dir, files, SearchOption.AllDirectories).SelectMany(file => word.Matches(File.ReadAllText(file)).Select(static match => match.Value));

    [GeneratedRegex(@"\b[A-Z]\w+")]
    private static partial Regex Name();

    [GeneratedRegex(@"(?<=\.(Get)?(OrAdd|Add)<)\w+(?=>\()")]
    private static partial Regex AddedType();
}
