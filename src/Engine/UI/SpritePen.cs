using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Builds the quads of a sprite over a rectangle, or over its filled part.</summary>
readonly ref struct SpritePen
{
    readonly QuadBuffer quads;
    readonly uint color;
    readonly Area area;
    readonly Area filled;
    readonly float turn;

    public SpritePen(QuadBuffer quads, uint color, Area area, FillFrom from = FillFrom.Left, float amount = 1)
    {
        this.quads = quads;
        this.color = color;
        this.area = area;
        filled = area;
        if (amount >= 1) return;
        var (width, height) = (area.Width * amount, area.Height * amount);
        switch (from)
        {
            case FillFrom.Left: filled = area with { Width = width }; break;
            case FillFrom.Right: filled = area with { X = area.X + area.Width - width, Width = width }; break;
            case FillFrom.Bottom: filled = area with { Height = height }; break;
            case FillFrom.Top: filled = area with { Y = area.Y + area.Height - height, Height = height }; break;
            case FillFrom.Clockwise: turn = amount; break;
            case FillFrom.CounterClockwise: turn = -amount; break;
        }
    }

    public void Solid() => Cut(Texture.White, area, new(.5f, .5f, 0, 0));

    /// <summary>Stretches the sprite over the rectangle; nine-slice borders keep their size while there is room.</summary>
    public void Stretch(Sprite sprite)
    {
        Span<Stop> across = stackalloc Stop[4];
        Span<Stop> up = stackalloc Stop[4];
        var (box, drawn, slice) = (sprite.Box, sprite.Drawn, sprite.Slice);
        across = Stops(across, box.X, box.Width, drawn.X, drawn.Width, slice.Left, slice.Right, area.X, area.Width);
        up = Stops(up, box.Y, box.Height, drawn.Y, drawn.Height, slice.Bottom, slice.Top, area.Y, area.Height);
        var uv = sprite.Uv;
        for (var y = 1; y < up.Length; y++)
        {
            for (var x = 1; x < across.Length; x++)
            {
                var (left, right, bottom, top) = (across[x - 1], across[x], up[y - 1], up[y]);
                Cut(sprite.Texture,
                    new(left.Place, bottom.Place, right.Place - left.Place, top.Place - bottom.Place),
                    new(
                        uv.X + left.Part * uv.Width, uv.Y + (1 - top.Part) * uv.Height,
                        (right.Part - left.Part) * uv.Width, (top.Part - bottom.Part) * uv.Height));
            }
        }
    }

    /// <summary>The sprite in its own size as often as there is room, from the upper left.</summary>
    public void Tiles(Sprite sprite)
    {
        var step = sprite.Size;
        if (step.X <= 0 || step.Y <= 0) return;
        var inBox = sprite.Drawn.Min - sprite.Box.Min;
        for (var y = area.Y + area.Height - step.Y; y > area.Y - step.Y; y -= step.Y)
            for (var x = area.X; x < area.X + area.Width; x += step.X)
                Cut(sprite.Texture, new(x + inBox.X, y + inBox.Y, sprite.Drawn.Width, sprite.Drawn.Height), sprite.Uv);
    }

    /// <summary>A cut across one axis of the sprite: its position on the canvas and the fraction of the drawn part there.</summary>
    readonly record struct Stop(float Place, float Part);

    static Span<Stop> Stops(Span<Stop> stops, float box, float boxSize, float drawn, float drawnSize, float low, float high, float place, float size)
    {
        // In a rectangle too small for both borders they shrink alike, with nothing between them.
        var margins = low + high;
        var keep = margins > size ? size / margins : 1;
        var stretch = boxSize > margins ? (size - margins * keep) / (boxSize - margins) : 0;

        var (from, to) = (drawn - box, drawn - box + drawnSize);
        var count = 0;
        stops[count++] = At(from);
        if (low > from && low < to) stops[count++] = At(low);
        if (high > 0 && boxSize - high > from && boxSize - high < to) stops[count++] = At(boxSize - high);
        stops[count++] = At(to);
        return stops[..count];

        Stop At(float s) => new(
            place + (s <= low ? s * keep : s >= boxSize - high ? size - (boxSize - s) * keep : low * keep + (s - low) * stretch),
            (s - from) / drawnSize);
    }

    /// <summary>Adds what lies in the filled part.</summary>
    void Cut(Texture texture, Area place, Area uv)
    {
        var part = place.Intersect(filled);
        if (part.Width <= 0 || part.Height <= 0) return;
        if (part != place)
        {
            var scale = uv.Size / place.Size;
            var corner = uv.Min + new Vector2(part.X - place.X, place.Max.Y - part.Max.Y) * scale;
            uv = new(corner.X, corner.Y, part.Width * scale.X, part.Height * scale.Y);
        }
        if (turn == 0) quads.Add(texture, part, uv, color);
        else Sector(texture, part, uv);
    }

    /// <summary>Radial fill: adds the sector around the rectangle's centre, starting at the top.</summary>
    void Sector(Texture texture, Area place, Area uv)
    {
        // Two half-planes can clip at most half a turn, so a larger sector takes two pieces.
        var most = MathF.Abs(turn);
        Span<Vector2> corners = stackalloc Vector2[8];
        for (var start = 0f; start < most; start += .5f)
        {
            corners[0] = place.Min;
            corners[1] = new(place.X, place.Y + place.Height);
            corners[2] = place.Max;
            corners[3] = new(place.X + place.Width, place.Y);
            var count = Keep(corners, 4, Hand(start));
            count = Keep(corners, count, -Hand(MathF.Min(start + .5f, most)));
            for (var i = 2; i < count; i += 2)
            {
                var quad = quads.Add(texture);
                quad[0] = Corner(corners[0], place, uv);
                quad[1] = Corner(corners[i - 1], place, uv);
                quad[2] = Corner(corners[i], place, uv);
                quad[3] = Corner(corners[Math.Min(i + 1, count - 1)], place, uv);
            }
        }
    }

    Vertex Corner(Vector2 at, Area place, Area uv) => new(
        at,
        new(uv.X + (at.X - place.X) / place.Width * uv.Width, uv.Y + (place.Y + place.Height - at.Y) / place.Height * uv.Height),
        color);

    /// <summary>Normal of the sector's edge after that share of a turn, pointing in the direction of the sweep.</summary>
    Vector2 Hand(float turned)
    {
        var (sin, cos) = MathF.SinCos(turned * MathF.Tau);
        return new(turn > 0 ? cos : -cos, -sin);
    }

    /// <summary>Cuts a convex shape along a line through the rectangle's middle and keeps the side that <paramref name="side"/> points to.</summary>
    int Keep(Span<Vector2> corners, int count, Vector2 side)
    {
        Span<Vector2> kept = stackalloc Vector2[8];
        var keptCount = 0;
        for (var i = 0; i < count; i++)
        {
            var (a, b) = (corners[i], corners[(i + 1) % count]);
            var (da, db) = (Vector2.Dot(a - area.Center, side), Vector2.Dot(b - area.Center, side));
            if (da >= 0) kept[keptCount++] = a;
            if (da * db < 0) kept[keptCount++] = Vector2.Lerp(a, b, da / (da - db));
        }
        kept[..keptCount].CopyTo(corners);
        return keptCount;
    }
}
