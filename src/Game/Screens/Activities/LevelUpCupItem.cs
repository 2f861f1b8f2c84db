/*
 * Shows one goal of the points race and claims its prize. Load works out what is missing and keeps
 * it with the id and the taken flag; OnClickBtn relies on these, so Load must come first. A
 * successful claim redraws the page.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A number of best points, and its prize.</summary>
public sealed class LevelUpCupItem : Component
{
    const int MissingText = 780, TakenText = 781;

    public VStatusController statusController = null!;
    public AwardTemp prize = null!;
    public Label describe = null!, progress = null!;
    public Button btn = null!;

    /// <summary>
    /// Points still missing: a goal of 500 with 420 points gives 80. Zero or less means that the
    /// goal is reached.
    /// </summary>
    int _id, _needMore;
    bool isTaken;

    public void Load(Hashtable goal, int points, bool isTaken)
    {
        (_id, _needMore) = (goal.GetVal("id", 0), goal.GetVal("count", 0) - points);
        this.isTaken = isTaken;
        describe.Text = goal.GetVal("describe", "");
        progress.Text = $"{points}/{goal.GetVal("count", 0)}";
        prize.Load(Prize.StrToPrizeList(goal.GetVal("prize", ""))[0], showCount: true);
        // Has to follow prize.Load, which provides the data read here and would otherwise set the
        // count itself.
        prize.awardIcon.count!.Text = "x" + prize.data!.count;
        // A taken tile still tells what it was.
        prize.alreadyImg!.Active = isTaken;
        statusController.Apply(isTaken ? "已领取" : _needMore > 0 ? "不可领取" : "可领取");
    }

    public void OnClickBtn()
    {
        // Taken is checked first, as a taken goal would otherwise pass for one to claim.
        if (isTaken) Ui.ShowMessage(Language.Get(TakenText));
        else if (_needMore > 0) Ui.ShowMessage(Language.Get(MissingText, _needMore));
        else Player.GetLevelUpCupTaskAward(_id, static () => AllActivityDialog.FlushActivityUI(SystemType.冲分活动));
    }

    protected override void OnWake() => btn.AddListener(OnClickBtn);
}
