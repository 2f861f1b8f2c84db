using System.Collections;

namespace Keepfall.Game;

/// <summary>The prizes for places in the two-camp activity: among all players, or in a camp, where they depend on which side wins.</summary>
public sealed class RankAwardPanel : Component
{
    public RankAwardItem rankAwardItem = null!;
    public SceneObject rows = null!;

    /// <summary>The headings of the prize columns.</summary>
    public SceneObject award = null!, winAward = null!;

    /// <param name="myRank">The player's place, or 0.</param>
    /// <returns>The row with the player's place, or null.</returns>
    public Hashtable? Load(List<Hashtable> data, bool ofCamp, int myRank)
    {
        Object.Active = true;
        award.Active = !ofCamp;
        winAward.Active = ofCamp;
        var mine = data.FindLast(row => row.GetVal("left", 0) <= myRank && myRank <= row.GetVal("right", 0));
        foreach (var (line, row) in rows.Fill(rankAwardItem, data)) line.Load(row, ofCamp, isLast: row == data[^1], isMine: row == mine);
        return mine;
    }

    public void Close() => Object.Active = false;
}
