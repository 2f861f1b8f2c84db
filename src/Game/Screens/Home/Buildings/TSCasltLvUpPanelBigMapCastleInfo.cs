namespace Keepfall.Game;

/// <summary>The big map's castles of one building type, those that the player holds first.</summary>
public sealed class TSCasltLvUpPanelBigMapCastleInfo : Component
{
    public CastleInfoItem infoItem = null!;
    public SceneObject itemParent = null!;

    public void Load(MainSystemType type)
    {
        itemParent.ClearChildren();
        var castles = GamePara.bigmap_castleHts.Where(castle => castle.Value.GetVal("castle_type", -1) == (int)type && castle.Value.GetVal("ismain", 0) != 1);
        foreach (var id in castles.Select(static castle => castle.Key).OrderByDescending(CastleInfoItem.IsHeld)) infoItem.Copy(itemParent).LoadById(type, id);
    }
}
