using System.Numerics;

namespace Keepfall.Game;

/// <summary>Limits a screen's aspect ratio: bands above and below the contents on squarish windows, margins on both sides on wide ones.</summary>
public sealed class SetShowSize : Component
{
    const float Band = .125f, Margin = .043f;

    /// <summary>Maximum aspect ratio of the whole screen.</summary>
    const float Widest = 2.1653f;

    /// <summary>The main contents.</summary>
    public UiRect? targetRect;

    protected override void OnWake()
    {
        if (targetRect is null) Log.Error("设置的UI目标物为空");
        else SetShowSizeFunc((float)Screen.Width / Screen.Height);
    }

    /// <param name="aspect">The window's width divided by its height.</param>
    public void SetShowSizeFunc(float aspect)
    {
        var percent = (int)(aspect * 100);
        if (percent > 216) Fill(Object.Rect, (1 - Widest / aspect) / 2, 0);
        if (percent < 134) Fill(targetRect!, 0, Band);
        else if (percent > 178) Fill(targetRect!, Margin, 0);
    }

    static void Fill(UiRect rect, float beside, float above)
    {
        (rect.AnchorMin, rect.AnchorMax) = (new(beside, above), new(1 - beside, 1 - above));
        rect.OffsetMin = rect.OffsetMax = Vector2.Zero;
    }
}
