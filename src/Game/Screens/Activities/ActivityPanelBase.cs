namespace Keepfall.Game;

/// <summary>The panel of one activity.</summary>
public abstract class ActivityPanelBase : Component
{
    public SystemType currentType;

    /// <summary>Shows the panel. Overrides may fetch its data first.</summary>
    public virtual void Open() => Object.Active = true;

    public virtual void Close() => Object.Active = false;

    /// <summary>Redraws the panel from the player's data.</summary>
    public abstract void Refresh();
}
