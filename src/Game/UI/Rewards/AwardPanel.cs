namespace Keepfall.Game;

/// <summary>Presents something that the player got. What comes next waits until it is gone.</summary>
public abstract class AwardPanel : Component
{
    /// <summary>The player closed it, or it went with its scene.</summary>
    public event QelEvent? OnClose;

    public void Close() => Object.Destroy();

    protected override void OnDestroy() => OnClose?.Invoke();
}
