namespace Keepfall.Game;

/// <summary>One condition of a level.</summary>
public sealed class GWNewPveEndTaskContent : Component
{
    public Label content = null!;

    /// <summary>Marks what wins and what loses.</summary>
    public SceneObject win = null!, lose = null!;

    public void Load(int index, EndTaskData task)
    {
        content.Text = $"{index}.{task.describe}";
        win.Active = task.type == EndTaskType.Win;
        lose.Active = task.type == EndTaskType.Lose;
        Prop.ScaleX.Set(Transform, 0);
    }
}
