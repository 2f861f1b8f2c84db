/*
 * Fetches the buff gifts when it is opened or refreshed and shows a row for each; a row's Flush
 * leads back to Refresh.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The list of buff gifts.</summary>
public sealed class SpecialPanel : ActivityPanelBase
{
    public SpecialChild specialItem = null!;
    public SceneObject rows = null!;

    public override void Open()
    {
        Object.Active = true;
        Refresh();
    }

    public override void Refresh() => ZUserData.instance?.GetBuffGifts(gifts => this.Live()?.Load(gifts));

    public void Load(List<Hashtable> gifts)
    {
        // The answer may arrive after the panel was hidden, and is then dropped.
        if (!Object.ActiveInScene) return;
        foreach (var (row, gift) in rows.Fill(specialItem, gifts))
        {
            // Removing the handler first keeps a reused row from refreshing twice.
            row.Flush -= Refresh;
            row.Flush += Refresh;
            row.Load(gift);
        }
    }
}
