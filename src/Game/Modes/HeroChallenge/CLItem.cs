namespace Keepfall.Game;

/// <summary>A task in the dialog of a challenge's level.</summary>
public sealed class CLItem : Component
{
    public Label text_number = null!, text_task = null!;

    public void Load(string info) => text_task.Text = info;
}
