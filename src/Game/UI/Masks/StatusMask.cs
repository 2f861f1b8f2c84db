namespace Keepfall.Game;

/// <summary>Covers the screen and shows a status message.</summary>
public sealed class StatusMask : Component
{
    public Label text = null!;

    /// <summary>The plate under the text.</summary>
    public Image img = null!;

    public void Load(string? msg)
    {
        img.Object.Active = !string.IsNullOrEmpty(msg);
        text.Text = msg ?? "";
    }
}
