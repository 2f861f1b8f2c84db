namespace Keepfall.Game;

/// <summary>A hole in a darkening that goes on over the whole screen.</summary>
public sealed class GuideHole : Image
{
    /// <summary>Canvas units beyond each side, more than any screen has.</summary>
    const float Reach = 3000;

    protected override void Build(QuadBuffer quads, Area area)
    {
        base.Build(quads, area);
        if (Sprite is not { Texture: var texture, Uv: var uv }) return;
        // All round the hole it is as dark as here.
        Area dark = new(uv.X + uv.Width / 10, uv.Y + uv.Height / 10, 0, 0);
        var (color, end, width) = (Color.Premultiplied(), area.Max, area.Width + 2 * Reach);
        quads.Add(texture, new(area.X - Reach, area.Y, Reach, area.Height), dark, color);
        quads.Add(texture, new(end.X, area.Y, Reach, area.Height), dark, color);
        quads.Add(texture, new(area.X - Reach, area.Y - Reach, width, Reach), dark, color);
        quads.Add(texture, new(area.X - Reach, end.Y, width, Reach), dark, color);
    }
}
