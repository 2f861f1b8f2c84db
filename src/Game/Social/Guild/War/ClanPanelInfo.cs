/*
 * Draws the hero and castle of one side before a fight. LoadSelfInfo takes them from the player's
 * data and LoadEnemyInfo from the server's answer; both call SetUiShow first, which sets colours
 * and visible parts by position, then LoadRole and LoadCastle. The buttons raise ClickEvent and
 * lead to another screen.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A hero and his castle, before a fight in the guilds' war.</summary>
public sealed class ClanPanelInfo : Component
{
    static readonly Color enemyInk = ZMethodTool.RGBToColor(255, 184, 194), ownInk = ZMethodTool.RGBToColor(162, 248, 245);

    public Image ground = null!, roleImage = null!;
    public Sprite ownGround = null!, enemyGround = null!;
    public Label roleNameText = null!, roleLevelText = null!, castleLevelText = null!, booldNumberText = null!;
    public Button changeHero = null!, changeCastle = null!;
    public SceneObject booldLineParent = null!, mark = null!;
    public Slider bloodLine = null!;
    public CastlePicture castlePos = null!;

    /// <summary>The player leaves for his heroes or castles.</summary>
    public event Action? ClickEvent;

    public void LoadSelfInfo()
    {
        SetUiShow(ClanPanelInfoPos.Left);
        mark.Active = false;
        LoadRole(Player.GetUserField(UserDataFieldType.标准出战英雄), Player.GetHeroGrade());
        // The value of is_castle names the key that holds the layout: 2 reads "castle2".
        var layout = Player.GetCastleData(WidgetEntranceType.正常界面) is { } own ? own.GetVal("castle" + own["is_castle"], "") : "";
        LoadCastle(Player.GetPlayedCastleLevel(), Player.GetPlayedCastleSkin(), layout);
    }

    /// <param name="data">As the server answers "ClickClan".</param>
    /// <param name="id">The player or resident.</param>
    public void LoadEnemyInfo(Hashtable data, int id, ClanPanelInfoPos pos)
    {
        SetUiShow(pos);
        castlePos.FacesLeft = pos == ClanPanelInfoPos.Right;
        mark.Active = ResidentMark.IsResident(id);
        var (role, castle) = (data.GetVal<Hashtable>("roleinfo"), data.GetVal<Hashtable>("castledata"));
        LoadRole(role.GetVal("roleid", 0), role.GetVal("rolelv", 0));
        LoadCastle(castle.GetVal("castlelv", 0), castle.GetVal("skin", 0), castle.GetVal("castledata", ""));
        ShowHealth(role.GetVal("lasthp", 0f));
    }

    protected override void OnWake()
    {
        changeHero.Clicked += () => Leave(SystemType.英雄);
        changeCastle.Clicked += () => Leave(SystemType.战塔);
    }

    void SetUiShow(ClanPanelInfoPos pos)
    {
        changeHero.Object.Active = changeCastle.Object.Active = pos == ClanPanelInfoPos.Left;
        // The player's own side has no health to show, and LoadSelfInfo never sets the bar.
        booldLineParent.Active = pos != ClanPanelInfoPos.Left;
        ground.Sprite = pos == ClanPanelInfoPos.Right ? enemyGround : ownGround;
        roleLevelText.Color = castleLevelText.Color = pos == ClanPanelInfoPos.Right ? enemyInk : ownInk;
    }

    void LoadRole(int hero, int level)
    {
        // A picture made for this view comes first; canNull lets a missing one fall through to the
        // hero's usual head.
        roleImage.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.herolist, hero + "_clan", canNull: true) ?? UserInfoHeroImage.HeadOf(hero);
        roleNameText.Text = GamePara.GetSkinTemplate(GamePara.GetRoleDefultSkinId(hero)).GetVal("name", "");
        roleLevelText.Text = level + "级";
    }

    void LoadCastle(int level, int skin, string layout)
    {
        castleLevelText.Text = level + "级";
        Prop.Zoom.Set(castlePos.Transform, GamePara.gameConfig.GetVal("clan_panel_info_castle_scale", 1f));
        // A layout that parses to null is drawn as a castle without parts.
        castlePos.Show(PlacedPart.ParseLayout(layout) ?? [], level, skin);
    }

    /// <summary>The health lies in layers, one for each star. The bar shows the topmost one left, the number counts them.</summary>
    void ShowHealth(float share)
    {
        // With three stars, a share of 0.5 gives 1.5 layers: top is 1, the bar stands at 0.5 and
        // the number reads x2.
        var layers = Math.Clamp(share, 0, 1) * NFRole.Stars;
        // Rounding up and taking one off keeps a whole layer full: exactly 2 layers give a full
        // bar and x2, not an empty bar and x3. At no health, Max holds top at 0, so the bar is
        // empty and the number reads x1.
        var top = Math.Max(0, (int)MathF.Ceiling(layers) - 1);
        bloodLine.Value = layers - top;
        booldNumberText.Text = "x" + (top + 1);
    }

    void Leave(SystemType system)
    {
        // Raised before the move, so that ClanItemInfoPanel closes first and puts the selected
        // castle back for the return.
        ClickEvent?.Invoke();
        Ui.PushOldAndSkipNewWidget(ZUITool.ToSkipStr(SystemType.公国, "1"), system);
    }
}
