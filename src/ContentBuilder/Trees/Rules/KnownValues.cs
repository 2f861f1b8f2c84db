using System.Reflection;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Trees set and read only values that they have, or that the units which run them have. Heroes run the trees of skills.</summary>
public sealed class KnownValues : ITreeRule
{
    /// <summary>What the game itself sets, on the tree of a skill and on every unit.</summary>
    static readonly string[] given = ["SkillLevel", "unitlevel"];

    public void Check(TreeFile file, TableSet tables)
    {
        var runners = file.IsSkill ? tables["roletemplate"] : tables.Units.Where(unit => tables.Tree(unit, "ext_info") == file).ToList();
        // Only other files name it under "with"; what their units have isn't known here.
        if (runners.Count == 0) return;
        var ofUnits = runners.SelectMany(unit => tables.Tree(unit, "ext_info")?.ToExtension(tables).collecters?.Keys.ToArray() ?? [])
            .Concat(runners.SelectMany(unit => unit.Values.Keys.Cast<string>())).Concat(given).ToHashSet();
        foreach (var tree in file.Trees)
        {
            var known = tree.Collecters.Select(collecter => ((NFClassInfo)collecter.Info).name!).Concat(ofUnits).ToHashSet();
            foreach (var part in tree.Parts)
                foreach (var (name, value) in part.Parameters)
                    foreach (var named in ValuesIn(part, name, value).Except(known))
                        part.Error($"{name}: neither the tree nor its unit has a value {named}{Nearest.Hint(named, known)}", value);
        }
    }

    static IReadOnlyList<string> ValuesIn(TreePart part, string parameter, DataNode text)
    {
        if (part.Class is not { } type || text is not { IsText: true, Text: not "" }) return [];
        try
        {
            return ParamPlan.Of(type).Fields.GetValueOrDefault(parameter)?.GetCustomAttribute<NFParamAttribute>() switch
            {
                NFValueNameAttribute => [text.Text],
                NFFormulaAttribute => NFExpressionItem.Parse(text.Text).needPropertys,
                _ => [],
            };
        }
        catch (QelException)
        {
            // The rule for expressions reports it.
            return [];
        }
    }
}
