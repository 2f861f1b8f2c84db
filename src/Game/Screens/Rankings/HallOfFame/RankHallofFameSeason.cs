namespace Keepfall.Game;

/// <summary>Unfolds under its button: the seasons of the hall of fame, the latest first.</summary>
public sealed class RankHallofFameSeason : Component
{
    public ButCommonItem SeasonButItem = null!;
    public SceneObject content = null!;

    /// <param name="choose">Gets the chosen season.</param>
    public void Show(Action<int> choose)
    {
        Object.Active = true;
        ZSoundTool.PlaySound("Panel_Open");
        var first = GamePara.GetHalloOfFameStartSeason();
        var seasons = GamePara.GetSeasonDataOldAll().Select(static season => season.GetVal("id", 0)).Where(id => id >= first).OrderDescending().ToList();
        foreach (var (button, season) in content.Fill(SeasonButItem, seasons))
        {
            button.Init(GamePara.GetSeasonData(season).GetVal("name", ""), () =>
            {
                Close();
                if (season != RankingDataCenter.CurrentDisplaySeason) choose(season);
            });
            button.Load(season == RankingDataCenter.CurrentDisplaySeason);
        }
    }

    public void Close() => Object.Active = false;
}
