using System.Collections;

namespace Keepfall.Game;

/// <summary>Quality and category, taken from the skill ("depend") or castle part ("dependcastle") that the unit belongs to.</summary>
public partial class NFUnitInfo
{
    /// <summary>The <see cref="UnitCategory"/> of what a castle part makes.</summary>
    public const int CastleCategory = 7;

    static readonly Dictionary<string, int> templateIdToQualityDic = [], TEMPLATE_ID_TO_CATEGORY = [];

    /// <summary>-1 for a unit that belongs to neither.</summary>
    public int UnitQuality => Cached(templateIdToQualityDic, static id =>
    {
        var row = GamePara.GetNFConfig(NFAssetType.Unit, id);
        return OwnerRow(row?.GetVal("depend", 0) ?? 0, row?.GetVal("dependcastle", 0) ?? 0)?.GetVal("quality", -1) ?? -1;
    });

    /// <inheritdoc cref="UnitQuality"/>
    public int UnitCategory => Cached(TEMPLATE_ID_TO_CATEGORY, static id =>
    {
        if (GamePara.GetNFConfig(NFAssetType.Unit, id, canNull: true) is not { } row) return -1;
        if (row.GetVal("depend", 0) is not 0 and var skill) return GamePara.GetSkillConfig(skill, canNull: true)?.GetVal("category", -1) ?? -1;
        return row.GetVal("dependcastle", 0) != 0 ? CastleCategory : -1;
    });

    /// <summary>The row of the skill, else of the castle part; 0 stands for none.</summary>
    public static Hashtable? OwnerRow(int skill, int part) =>
        skill != 0 ? GamePara.GetSkillConfig(skill, canNull: true) : part != 0 ? GamePara.GetCastleParts(part, canNull: true) : null;

    int Cached(Dictionary<string, int> cache, Func<string, int> read)
    {
        if (templateId is null) return -1;
        if (!cache.TryGetValue(templateId, out var value)) cache[templateId] = value = read(templateId);
        return value;
    }
}
