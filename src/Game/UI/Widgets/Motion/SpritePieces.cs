/*
 * Cuts a sprite into a grid of quads and moves them by formula. The constructor takes over the
 * whole sprite's look and picks each piece's random push and spin once; OnFrame only advances the
 * shared time, and Build works out every quad afresh from it. No piece stores a current position,
 * so no error builds up between frames.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The flying pieces of a broken sprite. Destroys its object after <see cref="Seconds"/>.</summary>
public sealed class SpritePieces : Visual
{
    const float Seconds = 5;

    /// <summary>Range of a piece's spin, in degrees a second.</summary>
    const float LeastSpin = 100, MostSpin = 220;

    readonly Sprite sprite;
    readonly Vector2 size;
    readonly Piece[] pieces;
    readonly float gravity;
    float time;

    public SpritePieces(SpriteVisual whole, int columns, int rows, float speed, float gravity)
    {
        sprite = whole.Sprite!;
        Color = whole.Color;
        Material = whole.Material;
        Order = whole.Order;
        this.gravity = gravity;
        size = new Vector2(1f / columns, 1f / rows);
        pieces = new Piece[columns * rows];
        for (var i = 0; i < pieces.Length; i++)
        {
            var push = new Vector2(Rng.Range(-1f, 1f), Rng.Range(.5f, 1)) * speed;
            // Pieces run row by row from the lower left: with 10 columns and 10 rows, i = 23 gives
            // column 3, row 2 and the corner (.3, .2).
            pieces[i] = new(size * new Vector2(i % columns, i / columns), push, Rng.Range(LeastSpin, MostSpin));
        }
    }

    protected override void OnFrame()
    {
        time += Time.Delta;
        if (time >= Seconds) Object.Destroy();
    }

    protected override bool NeedsRedraw() => true;

    protected override void Build(QuadBuffer quads)
    {
        var (drawn, uv, color) = (sprite.Drawn, sprite.Uv, Color.Premultiplied());
        // Distance fallen from rest, the same for all pieces: with gravity 1300 it is 650 units
        // after one second.
        var fallen = new Vector2(0, -gravity * time * time / 2);
        foreach (var piece in pieces)
        {
            // UVs count from the upper left corner.
            quads.Add(sprite.Texture, Part(drawn, piece.Corner), Part(uv, new(piece.Corner.X, 1 - piece.Corner.Y - size.Y)), color);
            var middle = drawn.Min + drawn.Size * (piece.Corner + size / 2);
            // The turn about the piece's starting middle must come before the move; reversed, the
            // piece would swing around that point.
            var turn = Matrix3x2.CreateRotation(piece.Spin * time * MathF.PI / 180, middle) * Matrix3x2.CreateTranslation(piece.Speed * time + fallen);
            foreach (ref var corner in quads.Last) corner.Position = Vector2.Transform(corner.Position, turn);
        }
    }

    Area Part(Area of, Vector2 corner) => new(of.X + of.Width * corner.X, of.Y + of.Height * corner.Y, of.Width * size.X, of.Height * size.Y);

    /// <param name="Corner">Its lower left corner in the sprite, as fractions of the sprite's size.</param>
    readonly record struct Piece(Vector2 Corner, Vector2 Speed, float Spin);
}
