namespace Keepfall.Game;

/// <summary>What a castle stands on, with its level.</summary>
public sealed class BaseTower : Component
{
    public Label level = null!;

    public void Load(int level, int sortLayer)
    {
        this.level.Text = "Lv." + level;
        Object.AddSortLayer(sortLayer);
    }
}
