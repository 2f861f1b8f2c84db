/*
 * Parses the logical expressions and formulas of each tree and reports those that fail, name an
 * unknown condition or negate too late. Check sends the logicalexpre of transitions straight to
 * CheckLogic, and marked parameters through CheckParameter, which chooses by attribute. Both kinds
 * are parsed inside Try, which turns a QelException into an error on the part.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Expressions can be parsed, the conditions in them exist, and "!" negates no more than it seems to.</summary>
public sealed partial class Expressions : ITreeRule
{
    public void Check(TreeFile file, TableSet tables)
    {
        foreach (var tree in file.Trees)
        {
            // Names are gathered per tree, so a condition of another tree in the file counts as
            // unknown.
            var conditions = tree.Conditions.Select(condition => ((NFClassInfo)condition.Info).name!).ToHashSet();
            foreach (var transition in tree.Transitions)
                if (transition.At.Find("logicalexpre") is { Text: not "" } text) CheckLogic(transition, text, conditions);
            // Parts without a known class and parameters without a field are skipped here, because
            // KnownClasses and KnownParameters report them.
            foreach (var part in tree.Nodes.Concat(tree.Transitions).Concat(tree.Conditions))
                if (part.Class is { } type)
                    foreach (var (name, value) in part.Parameters)
                        if (ParamPlan.Of(type).Fields.GetValueOrDefault(name)?.GetCustomAttribute<NFParamAttribute>() is { } parameter)
                            foreach (var text in value.IsList ? value.Items : [value])
                                if (text.IsText) CheckParameter(part, text, parameter, conditions);
        }
    }

    static void CheckParameter(TreePart part, DataNode value, NFParamAttribute parameter, HashSet<string> conditions)
    {
        if (value.Text.Length == 0) return;
        if (parameter is NFLogicAttribute) CheckLogic(part, value, conditions);
        // A formula that String2Float reads as a plain number needs no parsing.
        if (parameter is NFFormulaAttribute && NFUnit.String2Float(value.Text) is null) Try(part, value, () => NFExpressionItem.Parse(value.Text));
    }

    static void CheckLogic(TreePart part, DataNode text, HashSet<string> conditions) => Try(part, text, () =>
    {
        // Parsing comes first: if it throws, the checks below are skipped and a broken text gets
        // just the one error.
        NFLogicalExpreItem.Parse(text.Text);
        foreach (var word in NFLogicalExpreItem.InorderToPostorder(text.Text))
            if (word[0] is not ('<' or '&' or '|' or '!') && !conditions.Contains(word))
                part.Error($"there is no condition {word}{Nearest.Hint(word, conditions)}", text);
        // The mark is true whenever such an expression is evaluated, so negating it along with the next condition makes no difference.
        var tested = text.Text.Contains('|') ? text.Text : LeadingMark().Replace(text.Text, "");
        // "!a&b" and "a&(!b)" pass, while "a&!b" is reported. "<Event>&!b" was cut to "!b" and
        // passes, but "<Event>&!b|c" keeps its mark because of the "|" and is reported.
        if (LateNegation().IsMatch(tested)) part.Error($"in \"{text.Text}\" a ! negates all before it too: put it first or in parentheses", text);
    });

    static void Try(TreePart part, DataNode text, Action read)
    {
        try
        {
            read();
        }
        catch (QelException)
        {
            part.Error($"\"{text.Text}\" is no expression", text);
        }
    }

    [GeneratedRegex(@"^\s*<(Complete|Event)>\s*&")]
    private static partial Regex LeadingMark();

    /// <summary>
    /// Finds a "!" that stands neither at the start nor right after an opening parenthesis, spaces
    /// aside. The second one in "!!a" is found as well.
    /// </summary>
    [GeneratedRegex(@"(?<!(^|\()\s*)!")]
    private static partial Regex LateNegation();
}
