using System.Reflection;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Trees set and read only values that they have, or that the units which run them have. Heroes run the trees of skills.</summary>
public sealed class KnownValues : ITreeRule
{
    public void Check(TreeFile file, TableSet tables)
    {
        var runners = file.IsSkill ? tables["roletemplate"] : tables.Units.Where(unit => tables.Tree(unit, "ext_info") == file).ToList();
        // Only other files name it under "with"; what their units have isn't known here.
        if (runners.Count == 0) return;
        var ofUnits = runners.SelectMany(unit => tables.Tree(unit, "ext_info")!.ToExtension(tables).collecters?.Keys.ToArray() ?? [])
            .Concat(runners.SelectMany(unit => unit.Values.Keys.Cast<string>())).ToHashSet();
        foreach (var tree in file.Trees)
        {
            var known = tree.Collecters.Select(collecter => ((NFClassInfo)collecter.Info).name!).Concat(ofUnits).ToHashSet();
            foreach (var part in tree.Parts)
                foreach (var (name, value) in part.Parameters)
                    if (value is { IsText: true, Text: not "" } && !known.Contains(value.Text) && NamesValue(part, name))
                        part.Error($"{name}: neither the tree nor its unit has a value {value.Text}{Nearest.Hint(value.Text, known)}", value);
        }
    }

    static bool NamesValue(TreePart part, string parameter) =>
        part.Class is { } type && ParamPlan.Of(type).Fields.GetValueOrDefault(parameter)?.IsDefined(typeof(NFValueNameAttribute)) == true;
}
