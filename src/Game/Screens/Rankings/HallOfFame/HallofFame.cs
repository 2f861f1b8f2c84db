/*
 * Requests a season's entries and, once they arrive, hands each podium its own. The season picker
 * calls Open again with another season.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The best three of a past season on their podiums.</summary>
public sealed class HallofFame : Component
{
    /// <summary>By place.</summary>
    public HallofFameItem[] hallofFameItems = [];

    public Label seasonSelect_butText = null!;
    public RankHallofFameSeason rankHallofFameSeason = null!;

    public void Open(int season) => Player.GetSeasonHallOfFameData(season, FlushRankHalloFame);

    public void OnClickSeason() => rankHallofFameSeason.Show(Open);

    void FlushRankHalloFame(int season)
    {
        // The answer may arrive after the component is gone.
        if (Destroyed) return;
        RankingDataCenter.CurrentDisplaySeason = season;
        seasonSelect_butText.Text = $"第{season}赛季";
        var entries = Player.GetHallOfFameData()!.GetValueOrDefault(season) ?? [];
        // Places count from 1: the podium at index 0 takes the entry with rank_id 1.
        foreach (var (i, item) in hallofFameItems.Index()) item.Show(season, entries.GetData(i + 1, "rank_id"));
    }
}
