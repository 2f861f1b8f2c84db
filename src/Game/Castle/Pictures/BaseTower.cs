namespace Keepfall.Game;

/// <summary>What a castle stands on, with its level.</summary>
public sealed class BaseTower : Component
{
    public Label level = null!;

    /// <summary>Holds the drawings; its origin is the middle of the grid's cell 0,0.</summary>
    public SceneObject stage = null!;

    public void Load(int level, int sortLayer)
    {
        SetGrade(level);
        Object.AddSortLayer(sortLayer);
    }

    public void SetGrade(int grade) => level.Text = "Lv." + grade;
}
