using System.Numerics;

namespace Keepfall.Game;

/// <summary>Gives a text a second colour: as a band along the middle of each letter, or as a gradient across the whole text.</summary>
public sealed class TextColorExt : LetterEffect
{
    public enum Direction { Vertical, Horizontal }

    public Direction mDirection;

    /// <summary>The second colour; the first is the text's own.</summary>
    public Color color = Color.White;

    /// <summary>A band along the middle of each letter.</summary>
    public bool isMid = true;

    protected override void Apply(QuadBuffer quads, int letter, bool face)
    {
        if (!face) return;
        var own = Label!.Color;
        var second = color.WithAlpha(color.A * own.A);
        if (isMid)
        {
            Split(quads, second.Premultiplied());
            return;
        }
        var axis = mDirection == Direction.Horizontal ? 0 : 1;
        var text = Label.TextArea;
        foreach (ref var corner in quads.Last)
            corner.Color = Color.Lerp(own, second, (corner.Position[axis] - text.Min[axis]) / text.Size[axis]).Premultiplied();
    }

    /// <summary>Splits the letter into an upper and a lower half that meet in the second colour.</summary>
    static void Split(QuadBuffer quads, uint color)
    {
        var letter = quads.Last;
        var (lowerLeft, lowerRight) = (letter[0], letter[3]);
        var (left, right) = (Between(letter[0], letter[1]), Between(letter[2], letter[3]));
        (letter[0], letter[3]) = (left, right);
        var lower = quads.Add(quads.Runs[^1].Texture);
        (lower[0], lower[1], lower[2], lower[3]) = (lowerLeft, left, right, lowerRight);

        Vertex Between(Vertex a, Vertex b) => new(Vector2.Lerp(a.Position, b.Position, .5f), Vector2.Lerp(a.Uv, b.Uv, .5f), color);
    }
}
