/*
 * Draws the pass in two steps: Launch waits for KingOrderData, then Show fills in level, bar and
 * box from it. A Launch on a hidden entry only sets isWaiting, and OnEnable makes up for it. The
 * box's shake is registered under ShakeName on wake, played by that name in Show and removed in
 * OnDestroy.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The battle pass on the home screen: its level, the progress to the next one and the award that can be claimed.</summary>
public sealed class MWKingOrder : Component
{
    const int AdvancedPass = 2;
    const string ShakeName = "KingOrderBox";
    static readonly Color COLOR_NOT_ACTIVE = "AEB9C8".HexStringToColor(), COLOR_ACTIVE = "FFE6A2".HexStringToColor();

    public Label text_lv = null!, text_progress = null!;
    public Slider progress_Line = null!;
    public Image img_getbox = null!, img_normalBox = null!, img_status = null!;
    public SceneObject todayOfEndAward = null!;

    bool first = true;

    /// <summary>A launch was asked for while the entry was hidden. It follows as soon as the entry shows.</summary>
    bool isWaiting;

    static int Season => Player.GetUser().GetVal("warmake_seasonid", 0);

    /// <param name="shown">The level and points to show; null for the player's. 0 points mean that the level was just reached.</param>
    public void Launch((int Level, int Points)? shown = null)
    {
        isWaiting = !Object.ActiveInScene;
        // The level and points passed in are not kept; OnEnable launches with the player's own.
        if (isWaiting) return;
        // (5, 0) counts as a level gained, but not on the first launch, when no earlier level was
        // on show. Null never does.
        var levelledUp = shown is (_, 0) && !first;
        first = false;
        img_getbox.Object.Active = false;
        // The player's level and progress are read when the request is done, not when it is made,
        // so they include what it loaded.
        ZUITool.instance!.WaitRequest(() => this.Live()?.Show(shown ?? (Player.warMakeLevel, Player.warMakeProgress), levelledUp), null, Player.KingOrderData);
    }

    public void SeasonReset()
    {
        ZResTool.ShowEffect("uiB_JSTB01", Object)?.Object.Destroy(1.5f);
        Launch();
    }

    protected override void OnWake() => ZUITool.instance?.InitBoxShakeAnim(ShakeName, img_getbox.Object.Rect);

    protected override void OnEnable()
    {
        if (isWaiting) Launch();
    }

    protected override void OnDestroy() => ZUITool.instance?.RemoveBoxShareAnim(ShakeName);

    static void SetBoxImg(Image image, int level)
    {
        // A level without a row of its own takes the row below it.
        var row = GamePara.GetWarAwardConfig(level, Season) ?? GamePara.GetWarAwardConfig(level - 1, Season);
        // Owners of the advanced pass see the first prize of "prizedown", but only if it is a box;
        // otherwise the first of "prizeup" is used. With neither, the picture stays.
        var prize = Player.warMakeType == AdvancedPass && First("prizedown") is { type: PrizeType.box } chest ? chest : First("prizeup");
        if (prize is not null) image.Sprite = ZResTool.GetToolIcon(prize.itemId);

        Prize? First(string column) => GamePara.GetAwardList(row.GetVal<string>(column)).FirstOrDefault();
    }

    void SetImageShow(bool isAdvanced)
    {
        text_progress.Color = isAdvanced ? COLOR_ACTIVE : COLOR_NOT_ACTIVE;
        img_status.Material = isAdvanced ? null : Material.Grey;
        foreach (var piece in progress_Line.Object.FindAllBelow<Image>()) piece.Material = img_status.Material;
    }

    void Show((int Level, int Points) pass, bool levelledUp)
    {
        var perLevel = GamePara.gameConfig.GetVal("warprogress", 1);
        todayOfEndAward.Active = !Player.JudgeMissionHaveCanGetAward(Season);
        // With no award left to reach, the bar is drawn full whatever the points: at 100 a level
        // it reads 100/100.
        var points = todayOfEndAward.Active ? perLevel : pass.Points;
        text_lv.Text = "Lv." + pass.Level;
        text_progress.Text = $"{points}/{perLevel}";
        SetImageShow(Player.warMakeType == AdvancedPass);
        progress_Line.Part = (float)points / perLevel;
        // The box belongs to the next level, up to the season's last: at level 30 of 30 it stays
        // at 30.
        SetBoxImg(img_normalBox, Math.Min(GamePara.GetWarAwardMaxLevelBySeason(Season), pass.Level + 1));
        if (levelledUp) ZResTool.ShowEffect("uiB_JSTB02", Object)?.Object.Destroy(1.5f);

        // A level passed to Launch that isn't the player's current one shows the normal box, even
        // if an award is waiting.
        img_getbox.Object.Active = pass.Level == Player.warMakeLevel && Player.GetNewTip();
        img_normalBox.Object.Active = !img_getbox.Object.Active;
        if (!img_getbox.Object.Active) return;
        SetBoxImg(img_getbox, Player.GetTargetLevelCanGetLastAwardIndex(pass.Level, Season));
        ZUITool.instance!.PlayBoxShakeAnimByName(ShakeName, 1.3f, 10, 10);
    }
}
