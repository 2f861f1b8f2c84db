namespace Keepfall.Game;

/// <summary>Makes a picture as wide as the window, but at least <see cref="Least"/>.</summary>
public sealed class SetBgWidth : Component
{
    const int Least = 1624;

    protected override void OnWake()
    {
        var window = Screen.Width * (int)Screen.Reference.Y / Screen.Height;
        Object.Rect.SetSize(Object.Rect.Size with { X = Math.Max(window, Least) });
    }
}
