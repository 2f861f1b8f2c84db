namespace Keepfall.Game;

/// <summary>Name and level of a building of the home screen.</summary>
public sealed class BuildingInfo : Component
{
    public MainSystemType building;
    public Label buildName = null!;
    public Label buildLevel = null!;

    public void Show(ZUserData player)
    {
        // The main building stands from the start; the others have a row for the time before.
        var level = player.GetTargetSystemDataByType(building).GetVal("level", building == MainSystemType.Main ? 1 : 0);
        buildName.Text = GamePara.GetMainSystem_HtData(building, level).GetVal("name", "");
        buildLevel.Text = "Lv." + level;
    }
}
