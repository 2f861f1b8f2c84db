using System.Numerics;

namespace Keepfall.Engine;

/// <summary>The screen size in pixels. Headless it starts at the reference size.</summary>
public static class Screen
{
    /// <summary>The size that screens are drawn for.</summary>
    public static readonly Vector2 Reference = new(1334, 750);

    static Screen() => World.OnReset(static () =>
    {
        Resized = null;
        (Width, Height) = ((int)Reference.X, (int)Reference.Y);
    });

    public static int Width { get; private set; } = (int)Reference.X;

    public static int Height { get; private set; } = (int)Reference.Y;

    public static Vector2 Size => new(Width, Height);

    /// <summary>Raised after the canvases have been refitted.</summary>
    public static event Action? Resized;

    /// <summary>Called by the window, and by tests.</summary>
    public static void Resize(int width, int height)
    {
        if (width < 1 || height < 1 || (width == Width && height == Height)) return;
        (Width, Height) = (width, height);
        foreach (var canvas in World.FindAll<Canvas>(inactiveToo: true)) canvas.Fit();
        Resized?.Invoke();
    }
}
