using System.Collections;

namespace Keepfall.Game;

/// <summary>What a definition says about one object of a tree: its class and parameters.</summary>
public abstract class NFBaseInfo
{
    public string? className;

    // The parameters, by name and value, until there is a template.
    public string[]? fieldNames;
    public object?[]? fieldVals;

    /// <summary>The parameters as a table. Only a definition that was read from a table has them.</summary>
    [NonSerialized] public Hashtable? param;

    /// <summary>An object with the parameters, from which all others take them over.</summary>
    [NonSerialized] public ISetParams? template;

    /// <summary>Reads the written form.</summary>
    public abstract void Init(Hashtable info);

    /// <summary>The written form.</summary>
    public abstract Hashtable GetExtInfo();

    protected void ReadClass(Hashtable info)
    {
        className = info.GetVal<string>("class");
        param = info.GetVal<Hashtable>("params") is { Count: > 0 } table ? table : null;
    }

    protected void ReadFields() => HashtableTool.HtTo2List(param, out fieldNames, out fieldVals);

    /// <summary>Begins the written form with the class and the parameters.</summary>
    protected Hashtable WriteClass()
    {
        var info = new Hashtable { ["class"] = className };
        if (!HashtableTool.IsNullOrEmpty(param)) info["params"] = param;
        return info;
    }
}
