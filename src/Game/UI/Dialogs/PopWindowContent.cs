namespace Keepfall.Game;

/// <summary>A paragraph with its heading.</summary>
public sealed class PopWindowContent : Component
{
    public Label titleText = null!, contentText = null!;

    /// <param name="Strs">Heading and text with "$" between them; without one it is all text.</param>
    public void Load(string Strs)
    {
        var parts = Strs.Split('$');
        titleText.Text = parts.Length > 1 ? parts[0] : "";
        contentText.Text = parts.Length > 1 ? parts[1] : parts[0];
        titleText.Object.Active = titleText.Text.Length > 0;
    }
}
