using System.Collections;

namespace Keepfall.Game;

/// <summary>A castle on the expedition's map, with its name, its level, and who holds it.</summary>
public sealed class BigMapCastleTip : BigMapTipTemplateBase, IPointerEnter, IPointerExit
{
    const int HomeHint = 399;

    /// <summary>Of a castle that shows through the paper.</summary>
    const float DimAlpha = .5f;

    /// <summary>The castles in the order in which the player should take them.</summary>
    public static List<int> CASTLE_ORDER = [45, 43, 44, 46];

    /// <summary>The map object ("bigmap_goods") of each castle in <see cref="CASTLE_ORDER"/>.</summary>
    public static List<int> CASTLE_ORDER_GOODS = [];

    /// <summary>The first castle in that order that the player doesn't hold; 0 when he holds all.</summary>
    [OfPlayer] public static int NEXT_ID;

    public CanvasGroup canvasGroup = null!;
    public Label levelText = null!, nameText = null!;

    /// <summary>Says on the main castle that a click leads home.</summary>
    public Label myCastleTip = null!;

    /// <summary>The plate behind name and level.</summary>
    public Image lockInfoBg = null!;
    public PersonView holder = null!;
    public Sprite targetBgSprite = null!, selfBgSprite = null!;

    public CastleBuildResourceTip resourceTip = null!;

    /// <summary>Holds the celebration of a conquest.</summary>
    public UiRect winTip = null!;

    /// <summary>A click has hidden what the castle makes.</summary>
    bool hidesYield;

    static ZUserData Player => ZUserData.instance!;

    /// <summary>What the player hasn't reached yet shows through the paper if it is the next to take, or if he may choose.</summary>
    public static bool IsVisible(LatticeMapData castle) =>
        castle.isMain || BigMapWidgetTools.IsOpen(castle.GetPos()) || !BigMapWidget.unlockCastleAnim && (NEXT_ID == 0 || NEXT_ID == castle.id);

    public override void Show(LatticeMapData data)
    {
        base.Show(data);
        var isOwn = data.isMain || CastleInfoItem.IsHeld(data.id);
        canvasGroup.Alpha = data.isMain || BigMapWidgetTools.IsOpen(data.GetPos()) ? 1 : DimAlpha;
        myCastleTip.Object.Active = data.isMain;
        lockInfoBg.Sprite = isOwn ? selfBgSprite : targetBgSprite;
        holder.Load(isOwn ? Player.GetUser() : new() { ["roleid"] = BigMapWidgetTools.LordsOf(data).FirstOrDefault() });
        var level = data.isMain ? Player.GetTargetSystemDataByType(MainSystemType.Main).GetVal("level", 0) : data.dataHt.GetVal("level", 0);
        levelText.Text = $"Lv.{level}";
        nameText.Text = data.isMain ? GamePara.main_systemHts.GetValueOrDefault(level).GetVal("name", "") : data.dataHt.GetVal("name", "");
    }

    /// <summary>Celebrates that the player has taken the castle, and shows it as his. The effect is as large at any zoom.</summary>
    public IEnumerator UnlockAnim(LatticeMapData data)
    {
        winTip.LocalScale = new(BigMapWidget.instance!.bigMapScaleSlider.Value);
        ZResTool.ShowEffect("UI_Explore_Occupy01", winTip.Object);
        yield return new WaitSeconds(1.5f);
        winTip.Object.ClearChildren();
        Show(data);
        yield return new WaitSeconds(.3f);
    }

    /// <summary>Hides what a held castle makes, or shows it again.</summary>
    public void SwitchYield()
    {
        hidesYield = !hidesYield;
        if (hidesYield) resourceTip.Hide();
        else resourceTip.Load(currentData.Yield);
    }

    public void OnPointerEnter(PointerEvent e)
    {
        if (!hidesYield && CastleInfoItem.IsHeld(currentData.id)) resourceTip.Load(currentData.Yield);
    }

    public void OnPointerExit(PointerEvent e) => resourceTip.Hide();

    protected override void OnWake()
    {
        base.OnWake();
        myCastleTip.Text = Language.Get(HomeHint);
    }
}
