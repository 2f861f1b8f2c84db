using System.Globalization;
using System.Text.RegularExpressions;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>
/// Computes the numbers in the info dialogs of skills and parts from the rows and trees that the fight uses. A "value" such as
/// <c>{JS_1.attack*2}</c> becomes one number a level, by the game's own level-up rules, so <see cref="ReadByGame"/> must run before.
/// </summary>
public sealed partial class ShownNumbers : ITableRule
{
    public void Check(TableSet tables)
    {
        foreach (var row in tables["skilluiinfo"].Concat(tables["castleuiinfo"]))
        {
            var text = row.Text("value");
            if (!Reference.IsMatch(text) && text.Any(char.IsDigit)) row.Error("don't write the number: name what the fight uses, as in {JS_20012.attack}");
            try
            {
                row.Values["value"] = Expand(text, tables, pve: false);
                row.Values["pve_value"] = Expand(text, tables, pve: true);
            }
            catch (ContentException e)
            {
                row.Error(e.Message);
            }
        }
    }

    [GeneratedRegex(@"^(.*)\{(.+)\}(.*)$")]
    private static partial Regex Reference { get; }

    static string Expand(string text, TableSet tables, bool pve)
    {
        if (Reference.Match(text) is not { Success: true, Groups: [_, var before, var formula, var after] }) return text;
        var values = Enumerable.Range(1, GamePara.maxSkillLv).Select(level => Evaluate(formula.Value, tables, level, pve)).ToArray();
        if (values.All(value => value == values[0])) values = [values[0]];
        // Numbers that grow with the level are whole; those with a unit, such as seconds or per cent, have the decimals that show each level's growth.
        if (values.Length == 1) return Shown("0.##")[0];
        if (after.Length == 0) return string.Join(',', Shown("0"));
        var rounded = Shown("0.#");
        return string.Join(',', rounded.Distinct().Count() == rounded.Length ? rounded : Shown("0.##"));

        string[] Shown(string format) => [.. values.Select(value => before.Value + value.ToString(format, CultureInfo.InvariantCulture) + after.Value)];
    }

    /// <summary>A name without a unit or skill belongs to the one named last. Before any was named, it is a parameter.</summary>
    static float Evaluate(string formula, TableSet tables, int level, bool pve)
    {
        var owner = "";
        return new NFExpressionItem(formula, name => () => Read(name)).GetResult();

        float Read(string name)
        {
            if (name.Split('.') is [var id, var own]) (owner, name) = (id, own);
            if (owner == "") return StepAt(tables, name, level);
            var row = tables.By("units").GetValueOrDefault(owner) ?? tables.By("skilltemp").GetValueOrDefault(owner);
            if (row?.Values.ContainsKey(name) == true)
            {
                GamePara.GetNFLvUpInfo(owner, pve).TryGetValue(level, NFLvUpInfo.TABLE, name, "val", row.Values.GetVal(name, 0f), out var value);
                return value;
            }
            return InTrees(row is null ? null : tables.Tree(row, "ext_info") ?? tables.Tree(row, "at_info"), name)
                ?? throw new ContentException($"there is no unit or skill {owner} with a column {name}, or a constant or nodes of that name in its trees");
        }
    }

    /// <summary>The value of a constant with that name, or the number of nodes of that class.</summary>
    static float? InTrees(TreeFile? file, string name)
    {
        var parts = file?.Parts.Where(part => part.Info.className == name || part.At.Find("name")?.Text == name).ToList() ?? [];
        return parts.Find(static part => part.Class == typeof(NFCL_CustomInt) || part.Class == typeof(NFCL_CustomFloat)) is { } constant
            ? constant.Parameters.GetValueOrDefault("val")?.Number
            : parts.Count(part => part.Info.className == name) is > 0 and var nodes ? nodes : null;
    }

    /// <summary>Reads a parameter such as 1,200|5,300, which is 200 from level 1 on and 300 from level 5 on.</summary>
    static float StepAt(TableSet tables, string parameter, int level)
    {
        var steps = tables.Parameter(parameter).Split('|').Select(step => ZMethodTool.Split(step, ',', 0f));
        return steps.LastOrDefault(step => step is [var from, _] && from <= level)?[1]
            ?? throw new ContentException($"there is no parameter {parameter} with a value for level {level}");
    }
}
