namespace Keepfall.Game;

/// <summary>Something short to read that rises into view, stays for a while and rises away.</summary>
public abstract class RisingTip : Component
{
    public CanvasGroup? canvasGroup;

    /// <summary>The height at which it rests or to which it moves.</summary>
    [RunTime] public float targetPosY;

    /// <summary>When it came.</summary>
    [RunTime] public float showTime;

    public UiRect rectTransform => Object.Rect;
}
