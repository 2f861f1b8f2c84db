/*
 * MyStart sets picture, glow and a random tilt; each frame then derives the scroll from the clock
 * alone.
 */
namespace Keepfall.Game;

/// <summary>A glowing, tilted picture whose pattern scrolls once a second.</summary>
public sealed class BuffEffect : QelComponent
{
    const float OffsetFrom = .21f, OffsetTo = .02f, OffsetY = -6.96f;

    SpriteVisual Picture => field ??= Get<SpriteVisual>()!;

    public void MyStart(Sprite texture, Color emission)
    {
        Picture.Sprite = texture;
        Picture.Material = new() { Added = emission };
        Transform.WorldAngles = new(0, 0, Rng.Range(-40, 40));
    }

    /// <summary>
    /// Half a second in, x is .115; at the full second it jumps back to .21.
    /// </summary>
    protected override void OnFrame() => Picture.Offset = new(float.Lerp(OffsetFrom, OffsetTo, Time.Now % 1), OffsetY);
}
