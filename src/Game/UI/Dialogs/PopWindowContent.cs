namespace Keepfall.Game;

/// <summary>A paragraph with its heading.</summary>
public sealed class PopWindowContent : Component
{
    public Label titleText = null!, contentText = null!;

    /// <param name="Strs">"heading$text"; without a "$" it is all text.</param>
    public void Load(string Strs)
    {
        var parts = Strs.Split('$');
        titleText.Text = parts.Length > 1 ? parts[0] : "";
        contentText.Text = parts.Length > 1 ? parts[1] : parts[0];
        titleText.Object.Active = titleText.Text.Length > 0;
    }
}
