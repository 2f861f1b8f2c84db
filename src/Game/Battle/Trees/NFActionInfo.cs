using System.Collections;

namespace Keepfall.Game;

/// <summary>The definition of a node.</summary>
[DataRecord]
public class NFActionInfo : NFBaseInfo
{
    public const int Entry = -1;
    public const int Exit = -2;

    public int id;

    /// <summary>Assets to preload for this node.</summary>
    public Dictionary<NFAssetType, List<string>>? depend;

    /// <summary>Marks on asset ids. They are written back with the definition; fights don't use them.</summary>
    public Dictionary<string, bool>? dependDontUsed;

    public override void Init(Hashtable info)
    {
        ReadClass(info);
        ReadFields();
        id = info.GetVal("id", 0);
        depend = ReadAssets(info.GetVal<Hashtable>("depend"));
        dependDontUsed = info.GetVal<Hashtable>("dependdontuse") is { Count: > 0 } unused
            ? unused.Keys.Cast<string>().ToDictionary(id => id, id => unused.GetVal(id, 0) == 1)
            : null;
    }

    public override Hashtable GetExtInfo()
    {
        var info = WriteClass();
        info["id"] = id;
        info.AddAll("depend", depend, ids => ids.ToArray<object>());
        info.AddAll("dependdontuse", dependDontUsed, unused => unused ? 1 : 0);
        return info;
    }

    public override string ToString() => $"[NFActionInfo]:\nid:{id},\nclassName:{className},\nparam:{ParamText}";

    static Dictionary<NFAssetType, List<string>>? ReadAssets(Hashtable? table)
    {
        var assets = new Dictionary<NFAssetType, List<string>>();
        foreach (string kind in table?.Keys ?? Array.Empty<string>())
        {
            // The parser would also take numbers, and several names with commas.
            var isName = kind.All(char.IsAsciiLetter);
            if (!isName || !Enum.TryParse<NFAssetType>(kind, ignoreCase: true, out var type) || type == NFAssetType.Models)
                throw new FormatException("未定义的依赖类型:" + kind);
            if (table.GetValList<string>(kind) is { Count: > 0 } ids) assets[type] = ids;
        }
        return assets.Count > 0 ? assets : null;
    }
}
