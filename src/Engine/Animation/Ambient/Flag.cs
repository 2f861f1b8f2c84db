using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Makes a sprite wave like cloth in the wind. One edge is held: a flag's at its pole, a banner's at the top.</summary>
public sealed class Flag : Visual, ISpriteHolder
{
    const int Strips = 14;

    public Sprite? Sprite { get; set; }

    /// <summary>Held at the upper edge instead of at the side.</summary>
    public bool Hangs { get; set; }

    /// <summary>Position of the held edge: x from the sprite's origin, or y when it hangs.</summary>
    public float Held { get; set; }

    /// <summary>Amplitude at the free end.</summary>
    public float Height { get; set; } = 3;

    /// <summary>Wavelength.</summary>
    public float Length { get; set; } = 45;

    /// <summary>Period of the wave.</summary>
    public float Seconds { get; set; } = 1.1f;

    /// <summary>Within this distance of the held edge nothing moves: half the width of the pole.</summary>
    public float Still { get; set; } = 5;

    protected override bool NeedsRedraw() => true;

    protected override void Build(QuadBuffer quads)
    {
        if (Sprite is not { } sprite) return;
        var (box, uv) = (sprite.Drawn, sprite.Uv);
        var phase = Time.Now / Seconds + Id * .382f;
        for (var i = 0; i < Strips; i++)
        {
            var (from, to) = (i / (float)Strips, (i + 1f) / Strips);
            var corners = quads.Add(sprite.Texture);
            corners[0] = Hangs ? Corner(0, to) : Corner(from, 1);
            corners[1] = Hangs ? Corner(0, from) : Corner(from, 0);
            corners[2] = Hangs ? Corner(1, from) : Corner(to, 0);
            corners[3] = Hangs ? Corner(1, to) : Corner(to, 1);
        }

        // Both count from the sprite's upper left corner.
        Vertex Corner(float across, float down)
        {
            var place = new Vector2(box.X + box.Width * across, box.Y + box.Height * (1 - down));
            var (lift, shade) = Hangs ? Wave(Held - place.Y, Held - box.Y) : Wave(MathF.Abs(place.X - Held), MathF.Max(Held - box.X, box.X + box.Width - Held));
            return new(place + (Hangs ? new Vector2(lift, 0) : new(0, lift)), uv.Min + uv.Size * new Vector2(across, down), shade);
        }

        (float Lift, uint Shade) Wave(float away, float farthest)
        {
            var free = Math.Clamp((away - Still) / MathF.Max(1, farthest - Still), 0, 1);
            var (sin, cos) = MathF.SinCos((away / Length - phase) * MathF.Tau);
            // What turns away from the light gets darker.
            var light = 1 - .1f * free * (1 + cos);
            return (sin * Height * free, (Color * new Color(light, light, light)).Premultiplied());
        }
    }
}
