using System.Collections;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Every skill has its tree; in a tree all nodes can be reached, and all that is named in it exists.</summary>
public sealed class Trees : ITableRule
{
    static readonly char[] operators = ['&', '|', '!', '(', ')', ' '];
    static readonly string[] unitParameters = ["arrowTemplateId", "unitTemplateID", "addBuffName"];

    public void Check(TableSet tables)
    {
        foreach (var row in tables["skilltemp"])
        {
            if (tables.Tree(row, "at_info") is { } tree) Check(tables, row, tree);
            else row.Error($"at_info: there is no file trees/{row.Text("at_info")}.json");
        }
        foreach (var row in tables.Units)
        {
            if (row.Text("ext_info").Length == 0) continue;
            if (tables.Tree(row, "ext_info") is not { } extension)
            {
                row.Error($"ext_info: there is no file trees/{row.Text("ext_info")}.json");
                continue;
            }
            foreach (DictionaryEntry entry in extension.GetVal<Hashtable>("actiontrees") ?? [])
            {
                var tree = (Hashtable)entry.Value!;
                if (tree.GetVal("name", "") != (string)entry.Key) row.Error($"ext_info: the tree under {entry.Key} has another name");
                Check(tables, row, tree);
            }
        }
    }

    static void Check(TableSet tables, TableRow row, Hashtable table)
    {
        var tree = NFTreeInfo.CreateTree(table)!;
        void Error(string message) => row.Error($"tree {tree.name}: {message}");

        if (!tree.actions.ContainsKey(NFActionInfo.Entry) || !tree.actions.ContainsKey(NFActionInfo.Exit)) Error("its entry -1 or its exit -2 is missing");
        foreach (var way in tree.transitions)
        {
            if (!tree.actions.ContainsKey(way.startid) || !tree.actions.ContainsKey(way.endid)) Error($"the way from {way.startid} to {way.endid} leads nowhere");
            foreach (var word in (way.logicalexpre ?? "").Split(operators, StringSplitOptions.RemoveEmptyEntries))
                if (word[0] != '<' && tree.conditions?.ContainsKey(word) != true) Error($"there is no condition {word}");
        }
        var unreached = tree.actions.Keys.Except(Reached(tree)).ToArray();
        if (unreached.Length > 0) Error($"no way leads to {string.Join(", ", unreached)}");

        var units = tables.By("units");
        foreach (var action in tree.actions.Values)
        {
            var named = unitParameters.Select(name => action.param.GetVal<string>(name)).OfType<string>().Concat(action.depend?.Values.SelectMany(ids => ids) ?? []);
            foreach (var id in named)
                if (!units.ContainsKey(id)) Error($"node {action.id} names {id}, which is no unit");
        }
    }

    static HashSet<int> Reached(NFTreeInfo tree)
    {
        var ways = tree.transitions.ToLookup(way => way.startid, way => way.endid);
        var reached = new HashSet<int>();
        var next = new Stack<int>([NFActionInfo.Entry]);
        while (next.TryPop(out var id))
        {
            if (!reached.Add(id)) continue;
            foreach (var end in ways[id]) next.Push(end);
        }
        return reached;
    }
}
