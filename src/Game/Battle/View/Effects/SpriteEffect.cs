namespace Keepfall.Game;

/// <summary>Shows a sequence of sprites on the first sprite below it.</summary>
public sealed class SpriteEffect : FightEffect, IShowsSprites
{
    bool lastParentPlaying;
    float time;

    /// <summary>Plays while these particles do, and then never raises its end event.</summary>
    public Particles? parentPs;

    public Sprite[] sprites = [];
    public float fps = 30;

    /// <summary>Negative plays backwards.</summary>
    public float timeScale = 1;

    public bool loop = true;

    /// <summary>The frame at which a loop begins again.</summary>
    public int loopIndex;

    /// <summary>Starts by itself when first shown.</summary>
    public bool autoPlayer = true;

    public int sortingOrder = 1;
    public float startDelay;

    public bool isPlaying { get; private set; }

    /// <summary>The frame position.</summary>
    public float index { get; private set; }

    SpriteVisual Picture => field ??= Object.FindBelow<SpriteVisual>(inactiveToo: true)!;

    IEnumerable<Sprite> IShowsSprites.AllSprites => sprites;

    public override void MyStart()
    {
        base.MyStart();
        if (sprites.Length == 0)
        {
            Log.Error($"没有设置图片:{Name}");
            return;
        }
        index = time = 0;
        isPlaying = true;
        Picture.Order = sortingOrder;
        Picture.Sprite = sprites[0];
        SetShown(startDelay <= 0);
    }

    public override void MyStop()
    {
        base.MyStop();
        isPlaying = false;
        if (parentPs is not { Paused: true }) SetShown(false);
        if (parentPs is null) End();
    }

    protected override void OnStart()
    {
        if (autoPlayer && !isPlaying) MyStart();
    }

    protected override void OnFrame()
    {
        if (parentPs is not null && parentPs.Playing != lastParentPlaying)
        {
            lastParentPlaying = parentPs.Playing;
            if (lastParentPlaying) MyStart();
            else MyStop();
        }
        if (!isPlaying) return;
        time += Time.Delta;
        if (time < startDelay) return;
        SetShown(true);
        if (ImageAnimation.Step(index, fps * timeScale, sprites.Length, loop, loopIndex) is { } next)
        {
            index = next;
            Picture.Sprite = sprites[(int)next];
        }
        else
        {
            MyStop();
        }
    }

    // The effect's own object stays active: it has to go on counting.
    void SetShown(bool shown)
    {
        if (Picture.Object == Object) Picture.Enabled = shown;
        else Picture.Object.Active = shown;
    }
}
