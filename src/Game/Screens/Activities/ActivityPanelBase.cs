namespace Keepfall.Game;

/// <summary>The panel of one activity.</summary>
[Placeholder("activities")]
public abstract class ActivityPanelBase : Component
{
    public SystemType currentType;

    /// <summary>Shows what the player's data says by now.</summary>
    public abstract void Refresh();
}
