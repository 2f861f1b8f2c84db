/*
 * Lets the player pick a season in two steps: a click on a tab only moves the highlight, and
 * Confirm passes the choice to the callback given to Show. Each Show starts again from the season
 * on display, so a choice left by Close is dropped.
 */
namespace Keepfall.Game;

/// <summary>Unfolds under its button: the seasons of the hall of fame, the latest first.</summary>
public sealed class RankHallofFameSeason : Component
{
    public ButCommonItem SeasonButItem = null!;
    public SceneObject content = null!;

    Action<int>? choose;
    int chosen;

    /// <param name="choose">Gets the chosen season.</param>
    public void Show(Action<int> choose)
    {
        this.choose = choose;
        chosen = RankingDataCenter.CurrentDisplaySeason;
        Object.Active = true;
        ZSoundTool.PlaySound("Panel_Open");
        var first = GamePara.GetHalloOfFameStartSeason();
        // Seasons before the hall's first are left out: with a first of 5, ids 3 to 7 give 7, 6,
        // 5.
        var seasons = GamePara.GetSeasonDataOldAll().Select(static season => season.GetVal("id", 0)).Where(id => id >= first).OrderDescending().ToList();
        List<(ButCommonItem Button, int Season)> tabs = [.. content.Fill(SeasonButItem, seasons)];
        foreach (var (button, season) in tabs) button.Init(GamePara.GetSeasonData(season).GetVal("name", ""), () => Choose(season));
        Choose(chosen);

        void Choose(int season)
        {
            chosen = season;
            foreach (var tab in tabs) tab.Button.Load(tab.Season == season);
        }
    }

    public void Confirm()
    {
        Close();
        // Confirming the season already on display just closes the list, without another request.
        if (chosen != RankingDataCenter.CurrentDisplaySeason) choose?.Invoke(chosen);
    }

    public void Close() => Object.Active = false;
}
