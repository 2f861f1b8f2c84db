/*
 * Gives each prize row its state from the score, the claims and the end of the round, fills the
 * lines and scrolls. The fights, the result and the dialog share it.
 */
using System.Collections;
using static Keepfall.Game.PointAward;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The prizes for points, scrolled to the first that can be claimed.</summary>
public sealed class PointAwardList : Component
{
    public PointAward awardTemp = null!;
    public ScrollView scrollRect = null!;

    /// <param name="data">The answer to "InitGame".</param>
    /// <param name="isOver">What is left comes by letter.</param>
    public void Load(Hashtable data, bool isOver = false)
    {
        var rows = HashtableTool.GetValList<Hashtable>(data, "game_level") ?? [];
        var score = data.GetVal("user_score", 0);
        // The next goal, provided the rows ascend by points; -1 when all are reached, which
        // matches no row.
        var targetAward = rows.FindIndex(row => row.GetVal("left", 0) > score);
        // Taken is checked first, as a claimed row is also reached. For a camp member with 150
        // points and the 100 row claimed, rows 100, 200 and 300 become IsGet, Target and Cant.
        State[] states = [.. rows.Select((row, i) =>
            Player.CampPrizeTaken(i) ? State.IsGet
            : row.GetVal("left", 0) <= score ? isOver ? State.Sent : State.Can
            : i == targetAward && !isOver && Player.camp != "" ? State.Target : State.Cant)];
        foreach (var (line, (row, state)) in scrollRect.Content.Object.Fill(awardTemp, rows.Zip(states).ToList())) line.Load(row, state);
        scrollRect.Content.FlushSize();
        var hidden = Math.Max(0, scrollRect.Content.Size.Y - scrollRect.Object.Rect.Size.Y);
        // Without a claimable row IndexOf gives -1, which the clamp turns into 0. The upper limit
        // keeps the list from scrolling past its end.
        Prop.AnchoredY.Set(scrollRect.Content, Math.Clamp(Array.IndexOf(states, State.Can) * awardTemp.Object.Rect.Size.Y, 0, hidden));
    }
}
