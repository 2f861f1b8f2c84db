namespace Keepfall.Game;

/// <summary>What a unit has from the skill ("depend") or the castle part ("dependcastle") that it belongs to.</summary>
public partial class NFUnitInfo
{
    const int CastleCategory = 7;
    static readonly Dictionary<string, int> templateIdToQualityDic = [], TEMPLATE_ID_TO_CATEGORY = [];

    static NFUnitInfo() => World.OnReset(() =>
    {
        templateIdToQualityDic.Clear();
        TEMPLATE_ID_TO_CATEGORY.Clear();
    });

    /// <summary>-1 for a unit that belongs to neither.</summary>
    public int UnitQuality => Cached(templateIdToQualityDic, static id =>
    {
        var row = GamePara.GetNFConfig(NFAssetType.Unit, id);
        var owner = row?.GetVal("depend", 0) is int skill and not 0 ? GamePara.GetSkillConfig(skill, canNull: true)
            : row?.GetVal("dependcastle", 0) is int part and not 0 ? GamePara.GetCastleParts(part, canNull: true)
            : null;
        return owner?.GetVal("quality", -1) ?? -1;
    });

    /// <inheritdoc cref="UnitQuality"/>
    public int UnitCategory => Cached(TEMPLATE_ID_TO_CATEGORY, static id =>
    {
        if (GamePara.GetNFConfig(NFAssetType.Unit, id, canNull: true) is not { } row) return -1;
        if (row.GetVal("depend", 0) is not 0 and var skill) return GamePara.GetSkillConfig(skill, canNull: true)?.GetVal("category", -1) ?? -1;
        return row.GetVal("dependcastle", 0) != 0 ? CastleCategory : -1;
    });

    int Cached(Dictionary<string, int> cache, Func<string, int> read)
    {
        if (templateId is null) return -1;
        if (!cache.TryGetValue(templateId, out var value)) cache[templateId] = value = read(templateId);
        return value;
    }
}
