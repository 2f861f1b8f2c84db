/*
 * Draws one step of the points ladder and claims its prize on a click, after which the whole panel
 * is reloaded.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A prize for a number of points from invited friends.</summary>
public sealed class ShareAwardItem : Component
{
    /// <summary>
    /// Indexed by the state given to Open, so the order must match; a state outside 0 to 2 throws.
    /// </summary>
    static readonly string[] statuses = ["积分", "可领取", "已领取"];

    public VStatusController statusController = null!;
    public AwardTemp prize = null!;
    public Label goal = null!, hint = null!;
    public Button getBtn = null!;

    /// <summary>
    /// Read at the click, so a row that was loaded again claims its present step.
    /// </summary>
    int _currentNumber;

    /// <param name="state">0 locked, 1 it can be taken, 2 taken.</param>
    public void Open(int need, int itemId, int count, int state)
    {
        _currentNumber = need;
        prize.Load(new Prize(itemId, count));
        prize.AlreadyGet(state == 2);
        goal.Text = "邀请积分达到" + need;
        hint.Text = need + "积分";
        statusController.Apply(statuses[state]);
    }

    protected override void OnWake() =>
        getBtn.AddListener(() => Player.GetShareInviteAward(_currentNumber, ShareAwardPanel.Reload, prize.Object.Rect));
}
