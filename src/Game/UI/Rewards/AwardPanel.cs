namespace Keepfall.Game;

/// <summary>Base of the panels that present a prize. The next presentation waits for <see cref="OnClose"/>.</summary>
public abstract class AwardPanel : Component
{
    /// <summary>The player closed it, or it went with its scene.</summary>
    public event QelEvent? OnClose;

    public void Close() => Object.Destroy();

    protected override void OnDestroy() => OnClose?.Invoke();
}
