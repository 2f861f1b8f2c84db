using System.Collections;

namespace Keepfall.Game;

/// <summary>The definition of one object of a tree: its class and parameters.</summary>
public abstract class NFBaseInfo
{
    public string? className;

    // Raw parameter names and values; null once the template is built.
    public string[]? fieldNames;
    public object?[]? fieldVals;

    /// <summary>The parameters as a table. Only a definition that was read from a table has them.</summary>
    [NonSerialized] public Hashtable? param;

    /// <summary>An instance with the converted parameters, which other instances copy.</summary>
    [NonSerialized] public ISetParams? template;

    /// <summary>The parameters as JSON, for messages.</summary>
    protected string ParamText => param is null ? "" : HashtableTool.ToJson(param, 0);

    /// <summary>Reads the definition from its data table.</summary>
    public abstract void Init(Hashtable info);

    /// <summary>Writes the definition as a data table.</summary>
    public abstract Hashtable GetExtInfo();

    protected void ReadClass(Hashtable info)
    {
        className = info.GetVal<string>("class");
        param = info.GetVal<Hashtable>("params") is { Count: > 0 } table ? table : null;
    }

    protected void ReadFields() => HashtableTool.HtTo2List(param, out fieldNames, out fieldVals);

    /// <summary>Starts the data table with the class and the parameters.</summary>
    protected Hashtable WriteClass()
    {
        var info = new Hashtable { ["class"] = className };
        if (!HashtableTool.IsNullOrEmpty(param)) info["params"] = param;
        return info;
    }
}
