/*
 * Shows the result of the round. CampTotals fills in both scores and returns the left camp's lead,
 * whose sign decides the winner's name, look, colour and background: above zero left, below zero
 * right, zero a draw. The player's own score and ranks and the list of prizes follow.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>After the fights: which camp has won, and what the player has reached.</summary>
public sealed class EndActivity : Component
{
    static readonly Color machines = ZMethodTool.RGBToColor(254, 113, 81), elements = ZMethodTool.RGBToColor(132, 245, 255);

    /// <summary>The heroes of the side that has won: 机械, 元素 or 平局.</summary>
    public VStatusController statusController = null!;
    public CampTotals totals = null!;
    public PointAwardList awards = null!;
    public Label winTip = null!, point = null!, allRank = null!, campRank = null!, campTipLabel = null!;

    public void Load(Hashtable data)
    {
        var lead = totals.Load(data);
        totals.ShowResult(lead);
        // The name also picks the look, so GetCampName must return one that statusController
        // knows.
        var winner = lead == 0 ? "" : GamePara.GetCampName(lead > 0 ? "left" : "right");
        statusController.Apply(lead == 0 ? "平局" : winner);
        winTip.Text = lead == 0 ? "两阵营积分持平！" : winner + "阵营获胜!";
        winTip.Color = lead == 0 ? Color.White : lead > 0 ? machines : elements;
        // Replaces the background that ActivityWidget.Show has set just before.
        ActivityWidget.instance?.ShowBackground(lead == 0 ? "startbg" : lead > 0 ? "leftwin" : "rightwin");

        var isOut = Player.camp == "";
        point.Text = data.GetVal("user_score", 0).ToString();
        allRank.Text = isOut ? "未参与" : Player.camp_all_rank.ToString();
        campRank.Text = isOut ? "未参与" : Player.camp_user_rank.ToString();
        campTipLabel.Text = GamePara.GetCampName(Player.camp) + "阵营排行";
        // With isOver, prizes that were reached but not claimed show as sent by mail, without a
        // button.
        awards.Load(data, isOver: true);
    }
}
