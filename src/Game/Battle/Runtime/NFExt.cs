using System.Collections;

namespace Keepfall.Game;

/// <summary>What a kind of unit has beyond its row: effects, sounds, collecters and behaviours.</summary>
[DataRecord]
public partial class NFExt
{
    static readonly Hashtable nullHt = [];
    static readonly Dictionary<Hashtable, NFExt> ht2Ext = [];

    // Effect and sound names by occasion and tag; "default" covers all other tags. Null instead of an empty map.
    public Dictionary<NFResType, Dictionary<string, string>>? effects = [];
    public Dictionary<NFResType, Dictionary<string, string>>? sounds = [];

    public Dictionary<string, NFClassInfo>? collecters = [];
    public Dictionary<string, NFTreeInfo>? actiontrees = [];
    public bool checkDestoryAnim;

    public static NFExt Create(Hashtable data)
    {
        var extension = new NFExt();
        extension.Init(data);
        return extension;
    }

    /// <summary>With <paramref name="useCache"/>, one extension per table instance. Null and empty tables share one.</summary>
    public static NFExt Create(Hashtable? data, bool useCache)
    {
        if (HashtableTool.IsNullOrEmpty(data)) data = nullHt;
        if (!useCache || !ht2Ext.TryGetValue(data, out var extension)) ht2Ext[data] = extension = Create(data);
        return extension;
    }

    public static void ClearCacheData() => ht2Ext.Clear();

    /// <summary>Reads the extension from its data table.</summary>
    public void Init(Hashtable extInfo)
    {
        checkDestoryAnim = extInfo.GetVal("checkdanim", false);
        effects = ReadNames(extInfo.GetVal<Hashtable>("effects"));
        sounds = ReadNames(extInfo.GetVal<Hashtable>("sounds"));
        collecters = NFClassInfo.ReadAll(extInfo.GetVal<Hashtable>("collecters"));
        actiontrees = ReadTrees(extInfo.GetVal<Hashtable>("actiontrees"));
    }

    public Hashtable GetExtInfo()
    {
        var info = new Hashtable { ["checkdanim"] = checkDestoryAnim };
        info.AddAll("collecters", collecters, collecter => collecter.GetExtInfo());
        info.AddAll("actiontrees", actiontrees, tree => tree.GetExtInfo());
        info.AddAll("effects", effects, names => new Hashtable(names));
        info.AddAll("sounds", sounds, names => new Hashtable(names));
        return info;
    }

    /// <summary>The trees by their names, not by the table's keys. Of two with one name the later counts.</summary>
    static Dictionary<string, NFTreeInfo>? ReadTrees(Hashtable? table)
    {
        if (HashtableTool.IsNullOrEmpty(table)) return null;
        var trees = new Dictionary<string, NFTreeInfo>();
        foreach (Hashtable row in table.Values)
        {
            var tree = new NFTreeInfo();
            tree.Init(row);
            trees[tree.name] = tree;
        }
        return trees;
    }

    static Dictionary<NFResType, Dictionary<string, string>>? ReadNames(Hashtable? table)
    {
        var all = new Dictionary<NFResType, Dictionary<string, string>>();
        foreach (string occasion in table?.Keys ?? Array.Empty<string>())
        {
            var tags = (Hashtable)table![occasion]!;
            var names = tags.Keys.Cast<string>().Select(tag => (Tag: tag, Name: tags.GetVal(tag, ""))).Where(static entry => entry.Name.Length > 0)
                .ToDictionary(static entry => entry.Tag, static entry => entry.Name);
            if (names.Count > 0) all[Enum.Parse<NFResType>(occasion)] = names;
        }
        return all.Count > 0 ? all : null;
    }
}
