/*
 * Completes the text of a tree file by inserting what its author left out, without rewriting the
 * rest. Fill decides which objects are trees, gathers insertions from Names, Nodes and Transitions
 * as pairs of position and text, and applies them in one edit of the root. Nodes settles the list
 * of node ids, with entry and exit added, before it hands that list to Transitions, which links
 * neighbours in it. All positions refer to the unedited text, so no insertion has to allow for
 * another.
 */
using System.Text.Json;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>
/// What trees needn't say. Their parts have the names and ids under which they stand, and each tree has an entry and an exit. Without a transition a node
/// leads to the next node of the file, and without a class one is plain.
/// </summary>
public static class TreeDefaults
{
    const string PlainClass = $"\"class\": \"{NFTransition.CLASS_NAME}\"";

    /// <summary>
    /// Both texts carry their own id, because the search for missing ids covers only nodes that the
    /// file itself has.
    /// </summary>
    static readonly string
        entry = $"\"{NFActionInfo.Entry}\": {{\"id\": {NFActionInfo.Entry}, \"class\": \"{nameof(NFA_Entry)}\"}}",
        exit = $"\"{NFActionInfo.Exit}\": {{\"id\": {NFActionInfo.Exit}, \"class\": \"{nameof(NFA_Exit)}\"}}";

    /// <summary>Gives the tree file with all of it in full. Its lines stay.</summary>
    public static DataNode Fill(DataNode root)
    {
        // A root with "actions" is itself the one tree. Names then gets it once, thanks to
        // Distinct, and no name is inserted twice.
        var trees = root.Find("actions") is null ? root.Find("actiontrees")?.Members.Values ?? [] : [root];
        var missing = trees.SelectMany(Nodes).Concat(trees.Append(root).Distinct().SelectMany(Names));
        // OrderBy is stable, and this matters where positions are equal: in an empty "actions" the
        // entry and ", " plus the exit go to the same place, and the entry must stay first. Equal
        // start and end make each edit a pure insertion. No text holds a line break, so line
        // numbers in errors stay right.
        return root.Edit([.. missing.OrderBy(static text => text.At).Select(static text => (text.At, text.At, text.Text))]);
    }

    static IEnumerable<(int At, string Text)> Names(DataNode owner) =>
        from kind in (string[])["actiontrees", "conditions", "collecters"]
        from part in owner.Find(kind)?.Members ?? new Dictionary<string, DataNode>()
        where part.Value.Find("name") is null
        select First(part.Value, $"\"name\": {JsonSerializer.Serialize(part.Key)}");

    static IEnumerable<(int At, string Text)> Nodes(DataNode tree)
    {
        if (tree.Find("actions") is not { } actions) return [];
        // The order of this list is the order of the file, and it decides where a node without a
        // transition leads.
        List<int> nodes =
        [
            .. actions.Members.Select(static node =>
                int.TryParse(node.Key, out var id) ? id : throw new ContentException($"{node.Key} is no id of a node", node.Value.Line)),
        ];
        List<(int, string)> missing = [.. from node in actions.Members where node.Value.Find("id") is null select First(node.Value, $"\"id\": {node.Key}")];
        if (!nodes.Contains(NFActionInfo.Entry))
        {
            missing.Add(First(actions, entry));
            nodes.Insert(0, NFActionInfo.Entry);
        }
        if (!nodes.Contains(NFActionInfo.Exit))
        {
            // Without any member the entry was missing too and has just been added at the same
            // place, so the leading comma always follows something.
            missing.Add((actions.Members.Values.LastOrDefault()?.End ?? actions.Start + 1, ", " + exit));
            nodes.Add(NFActionInfo.Exit);
        }
        return missing.Concat(Transitions(tree, nodes));
    }

    /// <summary>A new first member of an object.</summary>
    static (int At, string Text) First(DataNode owner, string member) => (owner.Start + 1, owner.Members.Count > 0 ? member + ", " : member);

    static IEnumerable<(int At, string Text)> Transitions(DataNode tree, List<int> nodes)
    {
        var given = tree.Find("transitions")?.Items ?? [];
        var starts = given.Select(static transition => (int)transition["startid"].Number).ToList();
        // Holds positions in the node list, not ids. The last position is left out, as nothing
        // follows it.
        var implied = new Queue<int>(Enumerable.Range(0, Math.Max(0, nodes.Count - 1)).Where(i => nodes[i] != NFActionInfo.Exit && !starts.Contains(nodes[i])));

        foreach (var (i, transition) in given.Index())
        {
            var place = nodes.IndexOf(starts[i]);
            // Puts implied transitions in front of the given one whose start node comes later.
            // With nodes entry, 1, 2, exit and one given transition from 1, entry to 1 goes before
            // it and 2 to exit after it. A start id that is no node has place -1 and draws none
            // forward.
            foreach (var text in Implied(next => next < place)) yield return (transition.Start, text + ", ");
            if (transition.Find("class") is null) yield return First(transition, PlainClass);
        }
        if (given.Count > 0)
        {
            foreach (var text in Implied(static _ => true)) yield return (given[^1].End, ", " + text);
            yield break;
        }
        var all = string.Join(", ", Implied(static _ => true));
        yield return tree.Find("transitions") is { } empty ? (empty.Start + 1, all) : (tree["actions"].End, $", \"transitions\": [{all}]");

        IEnumerable<string> Implied(Func<int, bool> isDue)
        {
            // The queue is shared by the calls, so a transition that one call has taken isn't
            // written again by the next.
            while (implied.TryPeek(out var place) && isDue(place))
                yield return $"{{{PlainClass}, \"startid\": {nodes[implied.Dequeue()]}, \"endid\": {nodes[place + 1]}}}";
        }
    }
}
