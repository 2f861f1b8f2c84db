namespace Keepfall.Game;

/// <summary>A task in the dialog of a challenge's level.</summary>
public sealed class CLItem : Component
{
    public Label text_number = null!, text_task = null!;

    public void Load(int number, string info)
    {
        text_number.Text = $"{number}";
        text_task.Text = info;
    }
}
