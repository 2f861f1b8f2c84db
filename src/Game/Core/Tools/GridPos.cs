using System.Globalization;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// A cell of a map, or a number of cells. The exploration counts from the middle cell, y upwards; the expedition from the upper left one, y downwards.
/// </summary>
public readonly record struct GridPos(int X, int Y)
{
    public static GridPos operator +(GridPos a, GridPos b) => new(a.X + b.X, a.Y + b.Y);

    public static GridPos operator -(GridPos a, GridPos b) => new(a.X - b.X, a.Y - b.Y);

    public static GridPos operator /(GridPos a, int by) => new(a.X / by, a.Y / by);

    public static implicit operator Vector2(GridPos at) => new(at.X, at.Y);

    /// <summary>Reads two numbers such as 3,-4.</summary>
    public static GridPos Parse(string text) =>
        text.Split(',') is [var x, var y] ? new(Number(x), Number(y)) : throw new FormatException("two numbers like 3,-4");

    public bool IsWithin(GridPos min, GridPos max) => X >= min.X && X <= max.X && Y >= min.Y && Y <= max.Y;

    public override string ToString() => $"({X}, {Y})";

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
