namespace Keepfall.Game;

/// <summary>A plain text that helps, until it is closed.</summary>
public sealed class HelpPanel : Component
{
    public Label Context = null!;

    public void Open(string message)
    {
        Context.Text = message;
        Object.Active = true;
    }

    public void Close() => Object.Active = false;
}
