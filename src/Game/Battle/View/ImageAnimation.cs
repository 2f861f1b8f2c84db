namespace Keepfall.Game;

/// <summary>Plays a list of sprites on the image of its object.</summary>
public sealed class ImageAnimation : Component, IShowsSprites
{
    ISpriteHolder image = null!;
    float index;

    public Sprite[] sprites = [];

    /// <summary>Negative plays backwards.</summary>
    public float fps = 24;

    /// <summary>The frame at which a loop begins again.</summary>
    public int loopIndex;

    public bool loop = true;
    public bool randomStart;

    IEnumerable<Sprite> IShowsSprites.AllSprites => sprites;

    public void LoadSprite(Sprite[] sprites, bool loop, float fps)
    {
        this.sprites = sprites;
        this.loop = loop;
        this.fps = fps;
        index = 0;
    }

    /// <summary>The frame position after this frame's time; null when a sequence that doesn't loop has run out.</summary>
    public static float? Step(float index, float fps, int count, bool loop, int loopIndex)
    {
        index += Time.Delta * fps;
        if (index >= 0 && index < count) return index;
        if (!loop || count == 0) return null;
        return index < 0 ? count - .01f : Math.Min(loopIndex, count - 1);
    }

    protected override void OnStart()
    {
        image = Get<ISpriteHolder>()!;
        if (randomStart) index = Rng.Range(0, sprites.Length - 1);
    }

    protected override void OnFrame()
    {
        if (Step(index, fps, sprites.Length, loop, loopIndex) is not { } next) return;
        index = next;
        image.Sprite = sprites[(int)next];
    }
}
