/*
 * Compares the unit tables on disk with the finished models. For each row with a model, Check
 * finds the template, NeedsOf reads from the attributes of its scripts which values they need, and
 * HasCollecter searches the unit's tree files for those that the row lacks. Check is an iterator,
 * so files are read and assets looked up only while the caller goes through the errors.
 */
using System.Reflection;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>
/// Checks that a unit's model exists, and that its row or collecters have every value that the model's scripts need. Runs when all bundles are built.
/// </summary>
public static class ScriptNeeds
{
    public static IEnumerable<ContentError> Check(string contentDir)
    {
        var tables = Path.Combine(contentDir, "tables");
        foreach (var path in TableSet.UnitTables.Select(table => Path.Combine(tables, "battle", table + ".json")).Where(File.Exists))
        {
            foreach (var row in Read(path).Items)
            {
                if (row.Find("model") is not { } model) continue;
                if (Assets.Find("fnmodles", "nmodels", model.Text) is not Template template)
                {
                    yield return new(path, row.Line, $"{row["id"].Text}: model: there is no template {model.Text} in fnmodles/nmodels");
                    continue;
                }
                foreach (var (script, key) in NeedsOf(template.Prototype))
                    if (row.Find(key) is null && !HasCollecter(Path.Combine(tables, "trees"), row.Find("ext_info")?.Text, key, []))
                        yield return new(path, row.Line, $"{row["id"].Text}: {script} needs the value {key}, in the row or among the unit's collecters");
            }
        }
    }

    /// <summary>
    /// Searches the file itself first, then those listed under with, depth first. The set of seen
    /// paths ends the search when files include each other. A missing name or file counts as not
    /// having the value.
    /// </summary>
    static bool HasCollecter(string trees, string? name, string key, HashSet<string> seen)
    {
        var path = Path.Combine(trees, name + ".json");
        if (!seen.Add(path) || !File.Exists(path)) return false;
        var file = Read(path);
        return file.Find("collecters")?.Find(key) is not null || (file.Find("with")?.Items ?? []).Any(shared => HasCollecter(trees, shared.Text, key, seen));
    }

    static DataNode Read(string path) => DataNode.Parse(File.ReadAllBytes(path));

    /// <summary>
    /// Includes scripts on inactive objects. A script that occurs twice in a model gives its keys
    /// twice.
    /// </summary>
    static IEnumerable<(string Script, string Key)> NeedsOf(SceneObject model) =>
        from script in model.FindAllBelow<UnitScript>(inactiveToo: true)
        from needs in script.GetType().GetCustomAttributes<NeedsAttribute>()
        from key in needs.Keys
        select (script.GetType().Name, key);
}
