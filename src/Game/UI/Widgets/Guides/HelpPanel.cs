/*
 * Open sets the text and activates the object; Close only deactivates it, so the panel can be
 * opened again.
 */
namespace Keepfall.Game;

/// <summary>A plain help text.</summary>
public sealed class HelpPanel : Component
{
    public Label Context = null!;
    public Button? closeBT;

    public void Open(string message)
    {
        Context.Text = message;
        Object.Active = true;
    }

    public void Close() => Object.Active = false;

    protected override void OnWake() => closeBT?.Clicked += Close;
}
