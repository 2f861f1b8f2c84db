/*
 * Presents a finished level-up by comparing the row of the old level with that of the next. Load
 * fills the labels with old values and gains, places the building's view, adds a tile for each
 * prize handed over and starts the entrance of the gains. Closing passes the same prizes on
 * through OnCloseEvent.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A finished level-up: what the building gains, and what it handed over.</summary>
public sealed class BuildLvUpPanel : OnceDialog
{
    public Label castleTitleLvText = null!, curcastleLvText = null!, addLvText = null!;
    public Label HoldOnPrizeUnitText = null!, curPrizeText = null!, addPrizeText = null!;
    public Label maxPrizesText = null!, addMaxPrizesText = null!, currentMaxSaveTimeText = null!, addMaxSaveTimeText = null!;
    public SceneObject castleIcon = null!, unLockParent = null!, unLockContent = null!;
    public AwardTemp unlockItem = null!;
    public Image prizeIcon = null!;

    /// <summary>
    /// Set by Load and kept for ClickPrizeIcon, which needs it to open the right tool dialog.
    /// </summary>
    int prizeID;

    public event QelEvent<List<Hashtable>>? OnCloseEvent;

    /// <summary>Such as 1小时30分; whole days are left out.</summary>
    public static string SwicthTimeString(TimeSpan span) => JExtensioon.GetTimeString((int)span.TotalSeconds);

    /// <param name="row">The row of the level before.</param>
    public void Load(Hashtable row, MainSystemType type, List<Hashtable> prizes)
    {
        // The old level: a row of level 4 gives a title with 5, while the current values remain
        // those of level 4.
        var level = row.GetVal("level", 0);
        var next = MWTargetSystemContrller.GetBuildInfoByLevel(level + 1, type);
        var (count, minutes) = MWTargetSystemContrller.Production(row);
        castleTitleLvText.Text = $"{row.GetVal("name", "")} 升至{level + 1}级";
        prizeID = GamePara.GetPrizeIdByTargetSystemType(type);
        prizeIcon.Sprite = ZResTool.GetToolIcon(prizeID);
        curcastleLvText.Text = level.ToString();
        HoldOnPrizeUnitText.Text = $"每{SwicthTimeString(TimeSpan.FromMinutes(minutes))}产出：";
        curPrizeText.Text = "x" + count;
        // Only the amounts are compared, not the periods: 10 and then 12 per period reads "+2".
        addPrizeText.Text = "+" + (MWTargetSystemContrller.Production(next).Count - count);
        maxPrizesText.Text = row.GetVal("limit_num", 0).ToString();
        addMaxPrizesText.Text = "+ " + Gain("limit_num");
        currentMaxSaveTimeText.Text = SwicthTimeString(TimeSpan.FromSeconds(row.GetVal("timeout", 0)));
        // An unchanged storage time leaves the label blank; 3600 and then 5400 seconds shows a
        // gain of 30 minutes.
        addMaxSaveTimeText.Text = Gain("timeout") == 0 ? "" : "+" + SwicthTimeString(TimeSpan.FromSeconds(Gain("timeout")));

        var view = MWTargetSystemContrller.CreateView(type, MWTargetSystemContrller.GetBuildSpriteStringName(type), castleIcon);
        view.StandOnParent(480);
        view.PlayEffect(type);
        foreach (var prize in prizes.SelectMany(ZUITool.instance!.HashtableToPrizes)) CreateAward(prize);
        // Checked after the loop, because the tiles made there are what it counts.
        unLockParent.Active = unLockContent.ChildCount > 0;
        OnClose += () => OnCloseEvent?.Invoke(prizes);
        FadeIn();
        StartRoutine(AnimTask([addLvText, addPrizeText, addMaxPrizesText, addMaxSaveTimeText]));

        // Next level minus old level, with a missing column counted as 0: limits of 100 and 120
        // give 20.
        int Gain(string column) => next.GetVal(column, 0) - row.GetVal(column, 0);
    }

    public void ClickPrizeIcon() => ZUITool.instance?.ToolDialog(prizeID, prizeIcon.Object.Rect.GetCenterPos());

    void CreateAward(Prize prize)
    {
        var tile = unlockItem.Copy(unLockContent);
        tile.Load(prize);
        ZResTool.ShowEffect("UI_AwardAppear", tile.Object);
        ZSoundTool.PlaySound("Btn_TagSwitch");
    }

    static IEnumerator AnimTask(Label[] gains)
    {
        foreach (var gain in gains) gain.Object.Active = false;
        yield return new WaitSeconds(.8f);
        // There is no wait inside this loop, so the gains slide in together after the 0.8 second
        // pause.
        foreach (var gain in gains)
        {
            gain.Object.Active = true;
            gain.Object.Rect.SlideFrom(new(-50, 0), .2f).With(Ease.CircOut);
        }
    }
}
