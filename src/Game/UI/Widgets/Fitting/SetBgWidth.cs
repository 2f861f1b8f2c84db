namespace Keepfall.Game;

/// <summary>Makes a picture as wide as the window, but at least <see cref="Least"/>.</summary>
public sealed class SetBgWidth : Component
{
    const int Least = 1624;

    protected override void OnWake() => Object.Rect.SetSize(Object.Rect.Size with { X = Math.Max(Screen.Width * (int)Screen.Reference.Y / Screen.Height, Least) });
}
