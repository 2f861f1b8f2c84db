namespace Keepfall.Game;

/// <summary>Lets the player choose the region that others see beside his name.</summary>
public sealed class RankLocation : OnceDialog
{
    public RankLocationItem item = null!;
    public SceneObject content = null!;
    public Label currentLocationText = null!;

    /// <param name="changed">Runs when a region was chosen.</param>
    public void Open(Action changed)
    {
        currentLocationText.Text = "当前定位地区：" + RankingDataCenter.CurrentLocationName;
        foreach (var (tile, location) in content.Fill(item, [.. RankingDataCenter.Locations]))
            tile.Load(location.GetVal("name", ""), () => RankingDataCenter.SetPlayerLocationInfo(location, () =>
            {
                changed();
                if (this.IsLive()) Close();
            }));
        FadeIn();
    }
}
