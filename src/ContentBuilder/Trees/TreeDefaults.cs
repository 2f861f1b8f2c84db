using System.Text;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>What the transitions of trees needn't say: without one a node leads to the next node of the file, and without a class one is plain.</summary>
public static class TreeDefaults
{
    const string PlainClass = $"\"class\": \"{NFTransition.CLASS_NAME}\"";

    /// <summary>Gives the tree file with all transitions in full. Their lines stay.</summary>
    public static DataNode Fill(DataNode root)
    {
        var trees = root.Find("actions") is null ? root.Find("actiontrees")?.Members.Values ?? [] : [root];
        return EnumNames.Replace(root, [.. trees.SelectMany(Edits)]);
    }

    static IEnumerable<(DataNode Node, string Text)> Edits(DataNode tree)
    {
        if (tree.Find("actions") is not { } actions) yield break;
        List<int> nodes = [.. (actions.IsList ? actions.Items : actions.Members.Values).Select(static node => (int)node["id"].Number)];
        var given = tree.Find("transitions")?.Items ?? [];
        var starts = given.Select(static transition => (int)transition["startid"].Number).ToList();
        var implied = new Queue<int>(Enumerable.Range(0, Math.Max(0, nodes.Count - 1)).Where(i => nodes[i] != NFActionInfo.Exit && !starts.Contains(nodes[i])));

        foreach (var (i, transition) in given.Index())
        {
            var text = Source(transition);
            if (transition.Find("class") is null) text = $"{{{PlainClass}, {text[1..]}";
            var place = nodes.IndexOf(starts[i]);
            var before = Implied(next => next < place).ToList();
            var after = i == given.Count - 1 ? Implied(static _ => true) : [];
            yield return (transition, string.Join(", ", [.. before, text, .. after]));
        }
        if (given.Count > 0) yield break;
        var all = $"[{string.Join(", ", Implied(static _ => true))}]";
        yield return tree.Find("transitions") is { } empty ? (empty, all) : (actions, $"{Source(actions)}, \"transitions\": {all}");

        IEnumerable<string> Implied(Func<int, bool> isDue)
        {
            while (implied.TryPeek(out var place) && isDue(place))
                yield return $"{{{PlainClass}, \"startid\": {nodes[implied.Dequeue()]}, \"endid\": {nodes[place + 1]}}}";
        }
    }

    static string Source(DataNode node) => Encoding.UTF8.GetString(node.Json.Span);
}
