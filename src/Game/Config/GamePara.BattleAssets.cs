/*
 * Finds battle config rows by string id across seven tables and works out which skill or castle
 * part owns a unit. GetNFConfig and CheckNFConfigType both reach the tables through AssetTable,
 * and GetDependID builds on them to follow a row to its owner. Ownership also decides quality:
 * SetUnitQuality fills unitQualitys in one pass, and GetUnitQuality only reads it. The tables here
 * and castle_parts must be filled before ReadQualities runs.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The tables of units, buffs and skills.</summary>
public static partial class GamePara
{
    [Table("nfarrow")] public static Dictionary<string, Hashtable> nfarrow;
    [Table("nfbuff")] public static Dictionary<string, Hashtable> nfbuff;
    [Table("nfrangeitem")] public static Dictionary<string, Hashtable> nfrangeitem;
    [Table("nfservant")] public static Dictionary<string, Hashtable> nfservant;
    [Table("nfstage")] public static Dictionary<string, Hashtable> nfstage;
    [Table("roletemplate")] public static Dictionary<string, Hashtable> nfrole;
    [Table("skilltemp")] public static Dictionary<string, Hashtable> nfskill;

    /// <summary>By unit id, the quality of the skill or castle part that the unit belongs to.</summary>
    public static Dictionary<string, int>? unitQualitys;

    /// <summary>The cache of <see cref="GetDependID"/>.</summary>
    public static Dictionary<string, string> dependIDDic = [];

    /// <summary>The order in which the tables are searched for an id.</summary>
    static readonly NFAssetType[] assetTypes =
    [
        NFAssetType.Arrows, NFAssetType.Buffs, NFAssetType.Rangeitems, NFAssetType.Servants, NFAssetType.Roles, NFAssetType.Stages, NFAssetType.Skills,
    ];

    /// <summary>A row by its id; with <see cref="NFAssetType.Unit"/> from whichever table has it.</summary>
    public static Hashtable? GetNFConfig(NFAssetType type, string id, bool canNull = false)
    {
        // If no table has the id, type stays Unit, which has no table of its own. The next check
        // then returns null or throws ArgumentException, not the KeyNotFoundException that a named
        // type gives for a missing id.
        if (type == NFAssetType.Unit) type = CheckNFConfigType(id);
        if (!assetTypes.Contains(type)) return canNull ? null : throw new ArgumentException("该类型没有配置表:" + type);
        // A table that is still null is logged even when canNull is set, and then counts as a
        // missing row.
        if (AssetTable(type) is not { } table) Log.Error($"GetNFConfig不存在:{type}-->{id}");
        else if (table.TryGetValue(id, out var row)) return row;
        return canNull ? null : throw new KeyNotFoundException($"没有配置信息:{type}  {id}");
    }

    /// <summary>Which table has the id; <see cref="NFAssetType.Unit"/> when none does.</summary>
    public static NFAssetType CheckNFConfigType(string id)
    {
        // The first match wins, so an id in both nfarrow and nfskill counts as an arrow. Tables
        // that are still null are skipped.
        foreach (var type in assetTypes)
            if (AssetTable(type)?.ContainsKey(id) == true) return type;
        return NFAssetType.Unit;
    }

    public static Hashtable? GetSkillConfig(int id, bool canNull = false) => GetNFConfig(NFAssetType.Skills, id.ToString(), canNull);

    /// <summary>The skill or castle part to which a unit belongs; else the unit itself.</summary>
    public static string GetDependID(string id)
    {
        if (dependIDDic.TryGetValue(id, out var known)) return known;
        // An unknown id comes back unchanged and isn't cached, so a later call searches the tables
        // again.
        if (GetNFConfig(NFAssetType.Unit, id, canNull: true) is not { } row) return id;
        // "0" and 0 stand for no owner, and a skill goes before a castle part. With depend "12"
        // and dependcastle 5 the result is "12" if nfskill has it, else "5" if castle_parts has
        // it, else the id itself.
        var skill = row.GetVal("depend", "0");
        var part = row.GetVal("dependcastle", 0);
        return dependIDDic[id] =
            skill != "0" && nfskill.ContainsKey(skill) ? skill
            : part != 0 && castle_parts.ContainsKey(part) ? part.ToString()
            : id;
    }

    /// <summary>
    /// Gives 0 for an unknown id, and also for every id until SetUnitQuality has run.
    /// </summary>
    public static int GetUnitQuality(string id) => unitQualitys?.GetValueOrDefault(id) ?? 0;

    /// <summary>
    /// Starts from an empty dictionary, so nothing of an earlier call remains. Null tables are
    /// skipped; an id found in several takes its quality from the last of arrows, buffs, servants,
    /// range items and stages.
    /// </summary>
    public static void SetUnitQuality(
        Dictionary<int, Hashtable> parts,
        Dictionary<int, Hashtable> skills,
        Dictionary<string, Hashtable>? arrows,
        Dictionary<string, Hashtable>? buffs,
        Dictionary<string, Hashtable>? servants,
        Dictionary<string, Hashtable>? rangeItems,
        Dictionary<string, Hashtable>? stages)
    {
        unitQualitys = [];
        foreach (var units in (Dictionary<string, Hashtable>?[])[arrows, buffs, servants, rangeItems, stages])
            foreach (var (id, row) in units ?? [])
            {
                // The castle part counts only when skills has no row for "depend". With neither,
                // the quality is 0.
                var owner = skills.GetValueOrDefault(row.GetVal("depend", 0)) ?? parts.GetValueOrDefault(row.GetVal("dependcastle", 0));
                unitQualitys[id] = owner.GetVal("quality", 0);
            }
    }

    /// <summary>
    /// Skill ids are text in nfskill but integers in SetUnitQuality, so a skill id that isn't a
    /// number throws here.
    /// </summary>
    static void ReadQualities() =>
        SetUnitQuality(
            castle_parts, nfskill.ToDictionary(skill => int.Parse(skill.Key), skill => skill.Value), nfarrow, nfbuff, nfservant, nfrangeitem, nfstage);

    /// <summary>
    /// Reads the fields at each call, so a table that is replaced takes effect at once. Types
    /// without a table, Unit among them, give null.
    /// </summary>
    static Dictionary<string, Hashtable>? AssetTable(NFAssetType type) => type switch
    {
        NFAssetType.Arrows => nfarrow,
        NFAssetType.Buffs => nfbuff,
        NFAssetType.Rangeitems => nfrangeitem,
        NFAssetType.Servants => nfservant,
        NFAssetType.Skills => nfskill,
        NFAssetType.Stages => nfstage,
        NFAssetType.Roles => nfrole,
        _ => null,
    };
}
