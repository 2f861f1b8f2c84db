using System.Numerics;
using System.Runtime.InteropServices;

namespace Keepfall.Game;

/// <summary>Draws a transition between two nodes of a tree: a line with an arrow, and a plate with its condition.</summary>
public sealed class TreeWayLine : Component
{
    const float ArrowLength = 16;
    const float Round = 12;
    const int Pieces = 6;

    readonly List<Vector3> points = [];

    public Line Outline { get; set; } = null!;

    public Line Line { get; set; } = null!;

    public Line Arrow { get; set; } = null!;

    /// <summary>The plate with the condition. A click takes the transition.</summary>
    public Button Plate { get; set; } = null!;

    public Text Label { get; set; } = null!;

    /// <summary>Draws the line through these corners, which it rounds.</summary>
    public void Draw(ReadOnlySpan<Vector2> corners)
    {
        var end = corners[^1] - Vector2.Normalize(corners[^1] - corners[^2]) * ArrowLength;
        points.Clear();
        points.Add(new(corners[0], 0));
        for (var i = 1; i < corners.Length - 1; i++)
        {
            var (from, to) = (Towards(corners[i], corners[i - 1]), Towards(corners[i], corners[i + 1]));
            for (var piece = 0; piece <= Pieces; piece++)
            {
                var t = piece / (float)Pieces;
                points.Add(new(Vector2.Lerp(Vector2.Lerp(from, corners[i], t), Vector2.Lerp(corners[i], to, t), t), 0));
            }
        }
        points.Add(new(end, 0));
        Outline.SetPoints(CollectionsMarshal.AsSpan(points));
        Line.SetPoints(CollectionsMarshal.AsSpan(points));
        Arrow.SetPoints([new(end, 0), new(corners[^1], 0)]);

        // In the middle of the line, or above it where the nodes leave too little room.
        var middle = (corners.Length - 1) / 2;
        var (before, after) = (corners[middle], corners[middle + 1]);
        var tight = before.Y == after.Y && Plate.Object.Rect.Size.X > MathF.Abs(after.X - before.X);
        Plate.Object.Rect.AnchoredPosition = (before + after) / 2 + new Vector2(0, tight ? 40 : 0);
    }

    public void Write(string text)
    {
        Label.Text = text;
        Plate.Object.Active = text.Length > 0;
        Plate.Object.Rect.SizeDelta = new(Label.PreferredSize.X + 16, 24);
    }

    public void Paint(Color color, float width)
    {
        Line.Color = Arrow.Color = color;
        Line.Width = width;
        Outline.Width = width + 5;
    }

    static Vector2 Towards(Vector2 corner, Vector2 next)
    {
        var side = next - corner;
        return corner + side * MathF.Min(.5f, Round / MathF.Max(1, side.Length()));
    }
}
