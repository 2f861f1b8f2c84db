namespace Keepfall.Game;

/// <summary>The screen of the fights for the castle's core.</summary>
[Placeholder("castle core")]
public sealed class CastleCoreWidget : ZWidget<CastleCoreWidget>
{
    /// <summary>Puts up a health bar for a boss.</summary>
    public void SetBossUI(NFServant boss) { }

    /// <summary>Slides the controls out.</summary>
    public void HiddenUI(float seconds) { }
}
