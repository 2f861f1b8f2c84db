namespace Keepfall.Game;

/// <summary>Base of the panels that present a prize. The next presentation waits for <see cref="OnClose"/>.</summary>
public abstract class AwardPanel : Component
{
    /// <summary>Raised when the panel is destroyed, by closing or by a scene change.</summary>
    public event QelEvent? OnClose;

    public void Close() => Object.Destroy();

    protected override void OnDestroy() => OnClose?.Invoke();
}
