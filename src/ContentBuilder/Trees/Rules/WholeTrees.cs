/*
 * Treats each tree as a graph of nodes by id. The private Check looks for the entry and exit, then
 * for steps to missing nodes, and last walks from the entry to find what can't be reached. Ends
 * gives the step of a transition and Runs those that a node's parameters cause; the walk follows
 * both.
 */
using System.Reflection;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Every tree has its entry and exit, transitions lead from node to node, and all nodes can be reached.</summary>
public sealed class WholeTrees : ITreeRule
{
    public void Check(TreeFile file, TableSet tables)
    {
        foreach (var tree in file.Trees) Check(tree);
    }

    static void Check(TreeSource tree)
    {
        // Ids must be unique within a tree, since ToDictionary throws on a duplicate.
        var nodes = tree.Nodes.ToDictionary(node => ((NFActionInfo)node.Info).id);
        NeedEnd(NFActionInfo.Entry, "entry", typeof(NFA_Entry));
        NeedEnd(NFActionInfo.Exit, "exit", typeof(NFA_Exit));
        foreach (var transition in tree.Transitions)
        {
            var (from, to) = Ends(transition);
            if (!nodes.ContainsKey(from) || !nodes.ContainsKey(to)) transition.Error($"the transition from {from} to {to} leads nowhere");
        }
        foreach (var node in tree.Nodes)
            foreach (var (id, named) in Runs(node))
                if (!nodes.ContainsKey(named)) node.Error($"the node {id} runs {named}, which isn't there");

        var following = tree.Transitions.Select(Ends).Concat(tree.Nodes.SelectMany(Runs)).ToLookup(step => step.From, step => step.To);
        var next = new Stack<int>([NFActionInfo.Entry]);
        // Remove both tests that a node exists and marks it as visited, so loops end. With steps
        // from the entry to 5, 5 to 7 and 7 to 5, the second 5 is ignored, and a node 9 stays
        // behind. As this empties the dictionary, the checks that look up ids must come before it.
        while (next.TryPop(out var id))
            if (nodes.Remove(id))
                foreach (var end in following[id]) next.Push(end);
        // If the entry is missing, the walk removes nothing and every node is reported here too.
        foreach (var (id, node) in nodes) node.Error($"no transition leads to {id}");

        void NeedEnd(int id, string name, Type type)
        {
            if (!nodes.TryGetValue(id, out var node)) tree.Error($"its {name}, the node {id}, is missing");
            else if (node.Class?.IsAssignableTo(type) != true) node.Error($"the node {id} must be an {type.Name}");
        }
    }

    /// <summary>The nodes that a node starts itself, without a transition.</summary>
    static IEnumerable<(int From, int To)> Runs(TreePart node) =>
        from parameter in node.Parameters
        where node.Class is { } type && ParamPlan.Of(type).Fields.GetValueOrDefault(parameter.Key)?.GetCustomAttribute<NFNodeIdAttribute>() is not null
        from id in parameter.Value.IsList ? parameter.Value.Items : [parameter.Value]
        select (((NFActionInfo)node.Info).id, (int)id.Number);

    /// <summary>
    /// Info of another type gives 0 for both ends, which are then looked up like any other ids.
    /// </summary>
    static (int From, int To) Ends(TreePart transition) => transition.Info is NFTransitionInfo info ? (info.startid, info.endid) : default;
}
