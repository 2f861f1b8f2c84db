using System.Collections;

namespace Keepfall.Game;

/// <summary>The definition of a tree: nodes, transitions, conditions and collecters.</summary>
[DataRecord]
public class NFTreeInfo
{
    const int Yes = 0, No = 1;

    public string name = "";
    public bool simple;

    /// <summary>Disabled: units don't create this tree.</summary>
    public bool dontUse;

    /// <summary>It ends at its exit instead of starting over.</summary>
    public bool runOnce;

    /// <summary>The check loop runs on the fight, so it doesn't pause with the unit.</summary>
    public bool useFightStartTask;

    /// <summary>A destroyed unit doesn't wait for this tree to reach the other client's transition count.</summary>
    public bool ignoreDestroySyncCount;

    public Dictionary<int, NFActionInfo> actions = [];
    public List<NFTransitionInfo> transitions = [];
    public Dictionary<string, NFClassInfo>? conditions;
    public Dictionary<string, NFClassInfo>? collecters;

    public static NFTreeInfo? CreateTree(Hashtable? data)
    {
        if (HashtableTool.IsNullOrEmpty(data)) return null;
        var tree = new NFTreeInfo();
        tree.Init(data);
        return tree;
    }

    /// <summary>Reads the tree from its data table, in whose flags 0 means true.</summary>
    public void Init(Hashtable info)
    {
        name = info.GetVal("name", "");
        simple = info.GetVal("simple", Yes) == Yes;
        dontUse = info.GetVal("dontUse", No) == Yes;
        runOnce = info.GetVal("runOnce", No) == Yes;
        useFightStartTask = info.GetVal("useFightStartTask", No) == Yes;
        ignoreDestroySyncCount = info.GetVal("ignoreDestroySyncCount", No) == Yes;

        actions.Clear();
        foreach (Hashtable row in info.GetVal<Hashtable>("actions")?.Values ?? Array.Empty<Hashtable>())
        {
            var action = new NFActionInfo();
            action.Init(row);
            actions[action.id] = action;
        }
        transitions = (info.GetValList<Hashtable>("transitions") ?? []).ConvertAll(row =>
        {
            var transition = new NFTransitionInfo();
            transition.Init(row);
            return transition;
        });
        conditions = NFClassInfo.ReadAll(info.GetVal<Hashtable>("conditions"));
        collecters = NFClassInfo.ReadAll(info.GetVal<Hashtable>("collecters"));
    }

    public Hashtable GetExtInfo()
    {
        var info = new Hashtable
        {
            ["name"] = name,
            ["simple"] = simple ? Yes : No,
            ["dontUse"] = dontUse ? Yes : No,
            ["runOnce"] = runOnce ? Yes : No,
            ["useFightStartTask"] = useFightStartTask ? Yes : No,
            ["ignoreDestroySyncCount"] = ignoreDestroySyncCount ? Yes : No,
        };
        info.AddAll("actions", actions, action => action.GetExtInfo());
        if (transitions.Count > 0) info["transitions"] = transitions.Select(transition => (object)transition.GetExtInfo()).ToArray();
        info.AddAll("conditions", conditions, condition => condition.GetExtInfo());
        info.AddAll("collecters", collecters, collecter => collecter.GetExtInfo());
        return info;
    }

    public override string ToString() => name;
}
