namespace Keepfall.Game;

/// <summary>A short help text that is shown and hidden.</summary>
public sealed class JBSHelp : Component
{
    public Label text = null!;

    public void Load() => Object.Active = true;

    public void Close() => Object.Active = false;
}
