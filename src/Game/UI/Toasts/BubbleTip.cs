namespace Keepfall.Game;

/// <summary>One toast.</summary>
public sealed class BubbleTip : Component
{
    public CanvasGroup? canvasGroup;
    public Label tipText = null!;

    /// <summary>The height at which it rests or to which it moves.</summary>
    [RunTime] public float targetPosY;

    /// <summary>When it came.</summary>
    [RunTime] public float showTime;

    public UiRect rectTransform => Object.Rect;

    public void SetTipText(string tip) => tipText.Text = tip;
}
