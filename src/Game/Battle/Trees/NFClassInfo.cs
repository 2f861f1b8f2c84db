using System.Collections;

namespace Keepfall.Game;

/// <summary>The definition of a condition or collecter.</summary>
[DataRecord]
public class NFClassInfo : NFBaseInfo
{
    /// <summary>The name by which trees and units look it up.</summary>
    public string? name;

    /// <summary>Marks and labels for editors; fights don't use them.</summary>
    public bool concern;
    public string? concernName;
    public bool outEditor;
    public string? outEditorName;

    /// <summary>One definition per class, shared by the collecters that are created at run time. Its name is that of the latest one.</summary>
    static readonly Dictionary<Type, NFClassInfo> createDefaultInfoDic = [];

    public static NFClassInfo Create<T>(string name) where T : NFCollecterBase
    {
        if (!createDefaultInfoDic.TryGetValue(typeof(T), out var info)) createDefaultInfoDic[typeof(T)] = info = new() { className = typeof(T).FullName };
        info.name = name;
        return info;
    }

    public override void Init(Hashtable info)
    {
        ReadClass(info);
        ReadFields();
        name = info.GetVal<string>("name");
        concern = info.GetVal("concern", false);
        concernName = info.GetVal<string>("concernName");
        outEditor = info.GetVal("outEditor", false);
        outEditorName = info.GetVal<string>("outEditorName");
    }

    public override Hashtable GetExtInfo()
    {
        var info = WriteClass();
        info["name"] = name;
        if (concern)
        {
            info["concern"] = true;
            info["concernName"] = concernName;
        }
        return info;
    }

    public override string? ToString() => name;

    /// <summary>The definitions of a table by their names; null when there are none.</summary>
    internal static Dictionary<string, NFClassInfo>? ReadAll(Hashtable? table)
    {
        if (HashtableTool.IsNullOrEmpty(table)) return null;
        var all = new Dictionary<string, NFClassInfo>();
        foreach (Hashtable info in table.Values)
        {
            var record = new NFClassInfo();
            record.Init(info);
            all[record.name!] = record;
        }
        return all;
    }
}
