/*
 * Draws one achievement from the server's record and the configured row with the same id. The
 * record's status decides the bar, the texts and whether a button, the taken mark or neither is
 * shown. Both buttons lead to GetAchievePrize, which claims the prize, then refreshes the guild's
 * data and then redraws the achievement panel.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>An achievement of the guild, whose prize each member takes once.</summary>
public sealed class NewUnionAchieveItem : Component
{
    /// <summary>
    /// The first two are values of status. Any other counts as not yet claimable, with 0 alone
    /// showing progress.
    /// </summary>
    const int Claimable = 1, Taken = 2, Explanation = 451;

    /// <summary>By the tens of the achievement's id.</summary>
    public Sprite[] icons = [];
    public Image icon = null!;
    public Button iconInfo = null!;

    /// <summary>Take the prize; the first one of the list is golden.</summary>
    public Button firstAwardBT = null!, awardBT = null!;
    public Label achieveName = null!, context = null!, expText = null!, sliderText = null!, awardTip = null!;
    public Slider sliderImage = null!;
    public Image bar = null!;
    public Sprite fullBar = null!, openBar = null!;
    public AwardTemp awardTemp = null!;
    public SceneObject getIma = null!;
    public CanvasGroup contents = null!;

    /// <summary>
    /// Kept from Load for the claim, which runs later on a click.
    /// </summary>
    int achieveId;

    /// <param name="isFirst">It stands on top of the list.</param>
    public void Load(Hashtable data, bool isFirst)
    {
        achieveId = data.GetVal("achieve_id", 0);
        // Needs an id that the table holds; NewUnionAchievePanel filters out the others before it
        // loads a row.
        var row = GamePara.UNION_ACHIEVEMENT[achieveId];
        var (status, progress, most) = (data.GetVal("status", 0), data.GetVal("progress", 0), row.GetVal("maxprogress", 1));
        // Id 23 gives 23 / 10 - 1 = 1, the second icon. Ids below 10 give -1 and ids beyond the
        // array find nothing; both fall back to the first icon, so the array must not be empty.
        icon.Sprite = icons.ElementAtOrDefault(achieveId / 10 - 1) ?? icons[0];
        achieveName.Text = row.GetVal("name", "");
        context.Text = row.GetVal("describe", "");
        expText.Text = "经验 +" + row.GetVal("exp", 0);
        awardTemp.Load(Prize.StrToPrize(row.GetVal("gift", "")), showCount: true);
        // Once the status has left 0 the bar is full, whatever progress the record holds.
        sliderImage.Value = status == 0 ? progress / (float)most : 1;
        bar.Sprite = status == 0 ? openBar : fullBar;
        sliderText.Text = status == 0 ? $"{progress}/{most}" : "完成";
        awardTip.Text = status switch { Claimable => "可领取:", Taken => "已领取:", _ => "奖励:" };
        // At most one of the two buttons is active, and neither unless the prize can be claimed.
        firstAwardBT.Object.Active = status == Claimable && isFirst;
        awardBT.Object.Active = status == Claimable && !isFirst;
        getIma.Active = status == Taken;
        contents.Alpha = status == Taken ? .5f : 1;
    }

    public void GetAchievePrize() =>
        Player.GetUnionAchievementReward(
            achieveId, static () => Player.FlushUnionFormation(static () => NewUnionWidget.Flush(ShowUnionPanel.NewUnionAchievePanel)));

    protected override void OnWake()
    {
        firstAwardBT.Clicked += GetAchievePrize;
        awardBT.Clicked += GetAchievePrize;
        iconInfo.AddToolDialogClick(Explanation);
    }
}
