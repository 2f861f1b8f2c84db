/*
 * Gathers the assets of a fight into one entry per type and id. AddAssetInfo creates an entry and,
 * for types with a configuration row, AddNeeds follows the row, extension and trees to further
 * assets. Need links each one to its owner and calls AddAssetInfo again, so the walk is recursive.
 * Dependencies are walked only when an entry is first created; later calls just add the skin
 * suffix and count.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The assets that a fight needs. Adding an asset adds its dependencies too.</summary>
public sealed class NFAssetInfoGroup
{
    /// <summary>Values of a skill's "assisttype" whose "assistdata" begins with an effect name.</summary>
    const int EffectBeforeComma = 10, EffectBeforeBar = 6;

    /// <summary>
    /// Every enum value gets its table up front, so lookups by a defined type need no check.
    /// </summary>
    public readonly Dictionary<NFAssetType, Dictionary<string, NFAssetInfo>> all =
        Enum.GetValues<NFAssetType>().ToDictionary(type => type, _ => new Dictionary<string, NFAssetInfo>());

    public NFAssetInfo AddAssetInfo(NFAssetType type, int id, int count, string skinSuffix) => AddAssetInfo(type, id.ToString(), count, skinSuffix);

    /// <param name="count">Expected number of instances; 0 for an indirect dependency.</param>
    /// <param name="skinSuffix">The skin to load it for.</param>
    public NFAssetInfo AddAssetInfo(NFAssetType type, string id, int count, string skinSuffix)
    {
        // Resolved before the lookup, so a unit requested as Unit shares the entry stored under
        // its concrete type.
        if (type == NFAssetType.Unit) type = GamePara.CheckNFConfigType(id);
        if (!all[type].TryGetValue(id, out var info))
        {
            // Looked up first: an id without a row must not stay in the group.
            var row = type is NFAssetType.Effects or NFAssetType.Sounds or NFAssetType.Models ? null
                : GamePara.GetNFConfig(type, id, canNull: true) ?? throw new KeyNotFoundException($"没有配置信息:{type}  {id}");
            // Stored before its dependencies are walked. If A needs B and B needs A, the second
            // request for A finds this entry and the recursion ends.
            all[type][id] = info = new(id, type);
            if (row is not null) AddNeeds(info, row, skinSuffix);
        }
        info.AddSkinSuffix(skinSuffix);
        if (count > 0) info.AddCount(count);
        return info;
    }

    /// <summary>Adds the dependencies declared by a tree's nodes.</summary>
    public void CheckTree(NFTreeInfo tree, NFAssetInfo info, string skinSuffix)
    {
        // Nodes may repeat a dependency; an id that the owner already references is skipped. Count
        // 0 registers the asset without raising its expected instances.
        foreach (var (type, ids) in tree.actions.Values.SelectMany(action => action.depend ?? []))
            foreach (var id in ids)
                if (!info.referenceIds.Contains(id)) Need(info, type, id, 0, skinSuffix);
    }

    public override string ToString() => string.Concat(all.Select(kind =>
        $"================={kind.Key}===================={Environment.NewLine}{string.Concat(kind.Value.Select(entry => $"{entry}{Environment.NewLine}"))}"));

    void AddNeeds(NFAssetInfo info, Hashtable row, string skinSuffix)
    {
        switch (info.type)
        {
            // A skill's tree is stored under its own id, and the return skips the extension data
            // that the other types read below.
            case NFAssetType.Skills:
                NeedOf(NFAssetType.Effects, "starteffect", "aimeffect", "boomeffect");
                NeedOf(NFAssetType.Sounds, "startsound");
                NeedAimEffect(info, row, skinSuffix);
                CheckTree(ConfigFile.GetTree(info.id), info, skinSuffix);
                return;
            case NFAssetType.Roles:
                NeedOf(NFAssetType.Sounds, "harmSound", "dieSound");
                NeedOf(NFAssetType.Buffs, "passivebuff");
                break;
            // Effects, sounds and models don't get here, because they have no row and AddNeeds is
            // not called for them.
            default:
                NeedOf(NFAssetType.Models, "model");
                break;
        }
        var extension = ConfigFile.GetExt(info.id);
        foreach (var effect in NamesOf(extension.effects)) Need(info, NFAssetType.Effects, effect, 0, skinSuffix);
        foreach (var sound in NamesOf(extension.sounds)) Need(info, NFAssetType.Sounds, sound, 0, skinSuffix);
        foreach (var tree in extension.actiontrees?.Values ?? Enumerable.Empty<NFTreeInfo>()) CheckTree(tree, info, skinSuffix);

        // Each column holds one asset name, counted as one instance. A missing column reads as
        // empty text, which Need ignores.
        void NeedOf(NFAssetType type, params ReadOnlySpan<string> columns)
        {
            foreach (var column in columns) Need(info, type, row.GetVal(column, ""), 1, skinSuffix);
        }
    }

    void NeedAimEffect(NFAssetInfo skill, Hashtable row, string skinSuffix)
    {
        // For "fire,2|ice", type 10 yields "fire" and type 6 yields "fire,2"; other types add
        // nothing. Split returns at least one element, so index 0 exists even for empty text.
        var first = row.GetVal("assistdata", "")!.Split('|')[0];
        var type = row.GetVal("assisttype", 0);
        if (type == EffectBeforeComma) Need(skill, NFAssetType.Effects, first.Split(',')[0], 1, "");
        else if (type == EffectBeforeBar) Need(skill, NFAssetType.Effects, first, 1, skinSuffix);
    }

    void Need(NFAssetInfo info, NFAssetType type, string? id, int count, string skinSuffix)
    {
        if (!id.IsNullOrEmpty()) info.AddReference(AddAssetInfo(type, id, count, skinSuffix));
    }

    /// <summary>
    /// Flattens the names of all resource types and tags; a missing table gives an empty sequence.
    /// </summary>
    static IEnumerable<string> NamesOf(Dictionary<NFResType, Dictionary<string, string>>? names) => names?.Values.SelectMany(byTag => byTag.Values) ?? [];
}
