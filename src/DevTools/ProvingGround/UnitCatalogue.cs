using System.Collections;

namespace Keepfall.Game;

/// <summary>All units of the tables, one kind at a time. A click places one.</summary>
public sealed class UnitCatalogue : Component
{
    public ProvingGround ground = null!;
    public LoopScrollViewV units = null!;

    /// <summary>The icon of units that have none.</summary>
    public Sprite plain = null!;

    public void Heroes() => Show(NFAssetType.Roles, GamePara.nfrole);

    public void Servants() => Show(NFAssetType.Servants, GamePara.nfservant);

    public void Stages() => Show(NFAssetType.Stages, GamePara.nfstage);

    public void Arrows() => Show(NFAssetType.Arrows, GamePara.nfarrow);

    public void Areas() => Show(NFAssetType.Rangeitems, GamePara.nfrangeitem);

    public void Buffs() => Show(NFAssetType.Buffs, GamePara.nfbuff);

    protected override void OnStart() => Heroes();

    void Show(NFAssetType kind, Dictionary<string, Hashtable> table) => units.Load(
        from unit in table
        let name = unit.Value.GetVal("name", unit.Key)!
        select new CatalogueEntry(name, unit.Key, IconOf(unit.Key), () => ground.Place(kind, unit.Value)));

    /// <summary>The icon of the hero, the skill or the castle part to which a unit belongs.</summary>
    Sprite? IconOf(string id)
    {
        var owner = GamePara.GetDependID(id);
        var hasIcon = int.TryParse(owner, out var item) && (GamePara.toolConfig.ContainsKey(item) || GamePara.nfskill.ContainsKey(owner));
        return hasIcon ? ZResTool.GetToolIcon(item) : plain;
    }
}
