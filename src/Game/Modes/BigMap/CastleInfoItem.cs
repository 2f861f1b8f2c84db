namespace Keepfall.Game;

/// <summary>A tile with a castle of the big map and its hourly output; grey until the player holds it.</summary>
// PENDING(big map): the tile that sums up all castles of a type.
public sealed class CastleInfoItem : Component
{
    public Image icon = null!, bg = null!;
    public Label title = null!, createNumber = null!;
    public SceneObject lockTip = null!;

    public static bool IsHeld(int castleId) => ZUserData.instance?.GetBigMapCastleServerDataById(castleId, canNull: true)?.serverTime > 0;

    public void LoadById(MainSystemType type, int castleId)
    {
        var row = GamePara.bigmap_castleHts.GetValueOrDefault(castleId);
        title.Text = row.GetVal("name", "");
        createNumber.Text = CastleYield.Parse(row.GetVal("reward", "")).PerHour + "/h";
        icon.Sprite = ZResTool.GetToolIcon(GamePara.GetPrizeIdByTargetSystemType(type));
        lockTip.Active = !IsHeld(castleId);
        icon.Material = bg.Material = lockTip.Active ? Material.Grey : null;
    }
}
