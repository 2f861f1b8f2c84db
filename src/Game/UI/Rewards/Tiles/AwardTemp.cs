/*
 * Shows one prize through its AwardIcon and answers clicks according to the prize last loaded. The
 * Load overloads end in the one taking a Prize, which stores it, fills the icon and fits its zoom.
 * Each late frame repeats the fit, but it does work only after the tile's size version changes.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A prize tile. A click opens the item's tool-tip.</summary>
public sealed class AwardTemp : Component
{
    const int HeroChoiceToken = 1001000;

    public AwardIcon awardIcon = null!;
    public SceneObject? alreadyImg, newTip;

    bool scaleWithParent;
    /// <summary>
    /// Size version of the last fit; -1 until the first one.
    /// </summary>
    int fittedSize = -1;

    public Prize? data { get; private set; }

    public bool alreadyGet { get; private set; }

    /// <param name="scale">Scales the tile to this object's width.</param>
    public void Load(Prize prizeData, bool scale = true, bool boxOpen = false, bool useSmall = false, bool setTargetIcon = true, bool showCount = false)
    {
        data = prizeData;
        scaleWithParent = scale;
        awardIcon.Load(prizeData.itemId, prizeData.count, setTargetIcon, boxOpen, useSmall, showCount);
        FitIcon();
    }

    public void Load(string prizeStr) => Load(Prize.StrToPrize(prizeStr));

    public void Load(UserDataFieldType userDataFieldType, int count) => Load(new Prize(userDataFieldType, count), showCount: true);

    public void SetNameColor(Color color) => awardIcon.itemName?.Color = color;

    public void SetNew(bool isNew) => newTip?.Active = isNew;

    /// <summary>
    /// Load leaves this state alone, so a reused tile stays marked until this is called with false.
    /// </summary>
    public void AlreadyGet(bool received)
    {
        alreadyGet = received;
        alreadyImg?.Active = received;
    }

    public void UpdateCount(int count) => awardIcon.UpdateCount(count);

    public void OnClick()
    {
        if (data is null) return;
        // Tested before alreadyGet, so this item opens its panel even once received.
        if (data.itemId == HeroChoiceToken) Ui.OpenSixUnLockHeroPanel(OptionalDialog.NoLevel);
        else if (alreadyGet) Ui.ShowMessage("奖励已领取");
        else Ui.OpenToolDialog(data.itemId, Object.Rect.GetCenterPos());
    }

    protected override void OnWake() => Get<Button>()?.Clicked += OnClick;

    protected override void OnLateFrame() => FitIcon();

    void FitIcon()
    {
        if (!scaleWithParent || fittedSize == Object.Rect.SizeVersion) return;
        fittedSize = Object.Rect.SizeVersion;
        // Only widths count: a tile 90 wide with an icon 120 wide gives a zoom of 0.75.
        Prop.Zoom.Set(awardIcon.Transform, Object.Rect.Size.X / awardIcon.Object.Rect.Size.X);
    }
}
