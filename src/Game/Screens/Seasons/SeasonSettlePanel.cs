/*
 * Plays the change of tier at a season's start. Load sets all texts and both emblems at once and
 * hides every part, then AnimTask brings the parts back in turn: title, old emblem, new emblem,
 * tip, tier name, and last the way out. The close button destroys the panel.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The first picture of a new season: the old tier's emblem turns into that of the tier where the player begins.</summary>
public sealed class SeasonSettlePanel : Component
{
    const int TitleText = 207, TipText = 208, ExitText = 209;
    const float seasonTitleShowTime = .3f, rankIconRotationTime = .3f, rankIconRotationStartScale = 1.5f, rankIconShowTime = .3f, Pause = .4f;

    public Label seasonTitle = null!, nextRankTipText = null!, rankName = null!, exitTipText = null!;
    public UiRect seasonTitleRect = null!, rankIconRect = null!;
    public Image rankIcon = null!;
    public SceneObject nextRankTip = null!;
    public Button closeBt = null!;

    /// <summary>
    /// Kept from Load until AnimTask swaps the emblem halfway through.
    /// </summary>
    Sprite? afterRankIcon;

    /// <param name="data">"before_weiwang" and "after_weiwang": the points before and after the reset.</param>
    public void Load(Hashtable data)
    {
        var after = data.GetVal("after_weiwang", 0);
        rankIcon.Sprite = ZResTool.GetRankIcon(data.GetVal("before_weiwang", 0));
        afterRankIcon = ZResTool.GetRankIcon(after);
        // This is already the new tier's name. It stays hidden until the emblem has turned, so it
        // doesn't give the result away.
        MWCupAward.ShowTierName(rankName, after);
        seasonTitle.Text = Language.Get(TitleText, GamePara.GetCurrentSeasonNum());
        nextRankTipText.Text = Language.Get(TipText);
        exitTipText.Text = Language.Get(ExitText);
        foreach (var part in Parts()) part.Active = false;
        StartRoutine(AnimTask());
    }

    public void Close() => Object.Destroy();

    protected override void OnWake() => closeBt.Clicked += Close;

    /// <summary>
    /// What is listed here is hidden by Load, so AnimTask has to show each part again; one that it
    /// leaves out would stay invisible.
    /// </summary>
    SceneObject[] Parts() => [seasonTitleRect.Object, rankIconRect.Object, nextRankTip, rankName.Object, exitTipText.Object, closeBt.Object];

    IEnumerator AnimTask()
    {
        ZSoundTool.PlaySound("Form_Open");
        seasonTitleRect.Object.Active = true;
        yield return seasonTitleRect.PopIn(seasonTitleShowTime);
        yield return new WaitSeconds(Pause);

        rankIconRect.Object.Active = true;
        Prop.Zoom.Set(rankIconRect, rankIconRotationStartScale);
        // The emblem narrows to no width like a turning card. The picture is swapped while nothing
        // of it can be seen, and the starting zoom of 1.5 is set back to 1 before the new one pops
        // in.
        yield return rankIconRect.Tween(Prop.ScaleX, 0, rankIconRotationTime).After(Pause);
        rankIcon.Sprite = afterRankIcon;
        Prop.Zoom.Set(rankIconRect, 1);
        ZSoundTool.PlaySound("Effect_roleup");
        yield return rankIconRect.PopIn(rankIconShowTime);

        foreach (var text in (SceneObject[])[nextRankTip, rankName.Object])
        {
            text.Active = true;
            // The wait after the name also holds back the exit text and the close button.
            yield return new WaitSeconds(Pause);
        }
        exitTipText.Object.Active = closeBt.Object.Active = true;
    }
}
