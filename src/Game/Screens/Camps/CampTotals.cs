using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The points of both camps, and a mark under the player's own.</summary>
public sealed class CampTotals : Component
{
    static readonly Color beaten = Color.Parse("#22262a");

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
        if (lead < 0) Darken(leftPoint, leftText);
        if (lead > 0) Darken(RightPoint, rightText);
    }

    /// <summary>With their dark outline, dark letters would run together.</summary>
    static void Darken(params ReadOnlySpan<Label> labels)
    {
        foreach (var label in labels) (label.Color, label.Outline) = (beaten, Color.Clear);
    }
}
