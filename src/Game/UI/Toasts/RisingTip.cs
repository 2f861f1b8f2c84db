namespace Keepfall.Game;

/// <summary>Base of toasts that rise in, stay for a while and rise out.</summary>
public abstract class RisingTip : Component
{
    /// <summary>All that show, of whatever kind, the newest first.</summary>
    internal static readonly List<RisingTip> Showing = [];

    public CanvasGroup? canvasGroup;

    /// <summary>Its distance to the one above it.</summary>
    [RunTime] public float gap;

    /// <summary>The anchored height to which it moves.</summary>
    [RunTime] public float targetPosY;

    /// <summary>The time at which it appeared.</summary>
    [RunTime] public float showTime;

    public UiRect rectTransform => Object.Rect;

    /// <summary>Seconds for which it stays at least.</summary>
    public virtual float ReadingTime => 0;
}
