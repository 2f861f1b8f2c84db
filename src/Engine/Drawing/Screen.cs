using System.Numerics;

namespace Keepfall.Engine;

/// <summary>The picture that players look at, in pixels. Without a window it is a pretend one of the art's own size.</summary>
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

    /// <summary>Canvases have taken their new size when this is raised.</summary>
    public static event Action? Resized;

    /// <summary>The window tells its new size; tests set any they like.</summary>
    public static void Resize(int width, int height)
    {
        if (width < 1 || height < 1 || (width == Width && height == Height)) return;
        (Width, Height) = (width, height);
        foreach (var canvas in World.FindAll<Canvas>(inactiveToo: true)) canvas.Fit();
        Resized?.Invoke();
    }
}
