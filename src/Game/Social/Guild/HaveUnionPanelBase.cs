namespace Keepfall.Game;

/// <summary>A panel of the guild screen.</summary>
[Placeholder("guild")]
public class HaveUnionPanelBase : Component
{
    public ShowUnionPanel currentShowPanel;

    /// <summary>Shows the panel, or redraws it if it is open.</summary>
    public virtual void Open(bool showAnim) => Object.Active = true;

    public void Close() => Object.Active = false;
}
