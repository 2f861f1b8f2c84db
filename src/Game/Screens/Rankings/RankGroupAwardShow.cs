using System.Collections;

namespace Keepfall.Game;

/// <summary>What groups of places are paid.</summary>
public sealed class RankGroupAwardShow : OnceDialog
{
    public RankGroupAward awardItem = null!;
    public SceneObject parent = null!;

    /// <param name="rows">"rank", the last place of a group, and "prize".</param>
    public void Open(List<Hashtable> rows)
    {
        foreach (var (line, row) in parent.Fill(awardItem, rows)) line.Open(row);
        FadeIn();
    }
}
