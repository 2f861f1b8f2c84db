using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The points of both camps, and a mark under the player's own.</summary>
public sealed class CampTotals : Component
{
    public Label leftPoint = null!, RightPoint = null!, leftText = null!, rightText = null!;
    public SceneObject leftTip = null!, rightTip = null!;

    /// <returns>How far the left camp leads.</returns>
    public int Load(Hashtable data)
    {
        var totals = data["camp_all_num"] as Hashtable;
        var (left, right) = (totals.GetVal("left", 0), totals.GetVal("right", 0));
        leftPoint.Text = left.ToString();
        RightPoint.Text = right.ToString();
        leftTip.Active = Player.camp == "left";
        rightTip.Active = Player.camp == "right";
        return left - right;
    }

    /// <summary>Darkens the side that has lost.</summary>
    public void ShowResult(int lead)
    {
        if (lead < 0)
        {
            Darken(leftText, "#2d2120");
            Darken(leftPoint, "#2d2321");
        }
        else if (lead > 0)
        {
            Darken(rightText, "#22262a");
            Darken(RightPoint, "#21252d");
        }
    }

    /// <summary>With their dark outline, dark letters would run together.</summary>
    static void Darken(Label label, string color) => (label.Color, label.Outline) = (Color.Parse(color), Color.Clear);
}
