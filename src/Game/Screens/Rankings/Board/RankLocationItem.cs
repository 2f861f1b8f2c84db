/*
 * Shows a region's name and passes clicks on; the mark for the player's current region is worked
 * out in Load, so it doesn't follow a later change.
 */
namespace Keepfall.Game;

/// <summary>A region to choose.</summary>
public sealed class RankLocationItem : Component
{
    public Label locationNameText = null!;
    public SceneObject selected = null!;
    public Button selectLocationBut = null!;

    public void Load(string name, Action choose)
    {
        locationNameText.Text = name;
        selected.Active = name == RankingDataCenter.CurrentLocationName;
        locationNameText.Color = selected.Active ? Color.White : Color.Parse("#4a2f3f");
        selectLocationBut.AddListener(choose);
    }
}
