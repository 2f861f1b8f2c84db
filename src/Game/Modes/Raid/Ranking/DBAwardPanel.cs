/*
 * Shows the rewards of the raid's ranking, rebuilt from the award table on each opening, with
 * lines numbered from 1 after the filter.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>What the places in the raid's ranking bring at midnight.</summary>
public sealed class DBAwardPanel : DBPanelBase
{
    public DBRankAward rankAwardItem = null!;
    public SceneObject transP = null!;

    public override void Open()
    {
        base.Open();
        // A row without a prize must stay out, because DBRankAward.Load takes the text after the
        // prize's first comma and fails on an empty one.
        List<Hashtable> rows = [.. GamePara.doubleBossRankAward.Values.Where(static row => row.GetVal("prize", "") != "")];
        foreach (var (i, (line, row)) in transP.Fill(rankAwardItem, rows).Index()) line.Load(i + 1, row);
    }
}
