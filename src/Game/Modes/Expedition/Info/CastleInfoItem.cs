using System.Numerics;

namespace Keepfall.Game;

/// <summary>A tile with what a castle makes in an hour, or all held castles of a type; grey until the player holds one.</summary>
public sealed class CastleInfoItem : Component
{
    const int HeldTitle = 112, HeldHelp = 113;

    public Image icon = null!, bg = null!;
    public Label title = null!, createNumber = null!;
    public SceneObject lockTip = null!;

    /// <summary>Only on the tiles of types.</summary>
    public Label? unlockNumberText;

    int held;

    public static bool IsHeld(int castleId) => ZUserData.instance?.GetBigMapCastleServerDataById(castleId, canNull: true)?.serverTime > 0;

    public void LoadById(MainSystemType type, int castleId)
    {
        var row = GamePara.bigmap_castleHts.GetValueOrDefault(castleId);
        Show(type, row.GetVal("name", ""), CastleYield.Parse(row.GetVal("reward", "")).PerHour, IsHeld(castleId));
    }

    public void Load(MainSystemType type)
    {
        held = GamePara.bigmap_lattices.HeldCastles(type, static castle => IsHeld(castle.id)).Count();
        Show(type, GamePara.GetCastleTypeName(type), BigMapWidgetTools.HourlyYield(type), held > 0);
        unlockNumberText!.Text = "x" + held;
    }

    /// <summary>Explains where the yield goes.</summary>
    public void ShowInfoDialog() => ZUITool.instance?.ToolDialog(
        Language.Get(HeldTitle, held), Language.Get(HeldHelp, title.Text), Object.Rect.PointToWorld(new Vector3(0, Object.Rect.Area.Max.Y, 0)));

    void Show(MainSystemType type, string name, int perHour, bool isHeld)
    {
        title.Text = name;
        createNumber.Text = perHour + "/h";
        icon.Sprite = ZResTool.GetToolIcon(GamePara.GetPrizeIdByTargetSystemType(type));
        lockTip.Active = !isHeld;
        icon.Material = bg.Material = isHeld ? null : Material.Grey;
    }
}
