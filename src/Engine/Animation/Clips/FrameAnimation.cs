namespace Keepfall.Engine;

/// <summary>A flip-book animation of the <see cref="ISpriteHolder"/> on the same object.</summary>
public sealed class FrameAnimation : Component, IShowsSprites
{
    double time;
    int shown = -1;

    /// <summary>Raised after the last frame; for a loop, on every pass.</summary>
    public event Action? Ended;

    public Sprite[] Frames { get; set; } = [];

    /// <summary>Sprites a second.</summary>
    public float Rate { get; set; } = 24;

    public bool Loop { get; set; } = true;

    /// <summary>Index of the starting frame, to keep neighbours out of sync.</summary>
    public int First { get; set; }

    /// <summary>Begins by itself whenever it is switched on.</summary>
    public bool PlayOnEnable { get; set; } = true;

    public Callback? OnEnded { get; set; }

    public bool Playing { get; private set; }

    public float Duration => Frames.Length / Rate;

    IEnumerable<Sprite> IShowsSprites.AllSprites => Frames;

    public void Play()
    {
        time = First / Rate;
        shown = -1;
        Playing = true;
        Show(First);
    }

    public void Stop() => Playing = false;

    protected override void OnEnable()
    {
        if (PlayOnEnable) Play();
    }

    protected override void OnMotion()
    {
        if (!Playing || Frames.Length == 0) return;
        time += Time.ExactDelta;
        var over = time > Duration - 1e-6;
        if (over && Loop) time %= Duration;
        Show(over && !Loop ? Frames.Length - 1 : (int)(time * Rate + 1e-6) % Frames.Length);
        if (!over) return;
        Playing = Loop;
        Ended?.Invoke();
        OnEnded?.Invoke();
    }

    void Show(int frame)
    {
        if (frame == shown || frame >= Frames.Length || Get<ISpriteHolder>() is not { } holder) return;
        shown = frame;
        holder.Sprite = Frames[frame];
    }
}
