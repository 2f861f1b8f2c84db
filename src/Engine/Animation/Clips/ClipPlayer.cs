namespace Keepfall.Engine;

/// <summary>Plays one of its clips at a time.</summary>
public sealed class ClipPlayer : Component
{
    double time;
    Clip? clip;

    /// <summary>Raised with the name of each named <see cref="TimedCall"/> that is reached.</summary>
    public event Action<string>? Happened;

    /// <summary>A clip that plays once came to its end.</summary>
    public event Action<Clip>? Ended;

    public List<Clip> Clips { get; set; } = [];

    /// <summary>Played whenever the component is switched on.</summary>
    public string PlayOnEnable { get; set; } = "";

    /// <summary>-1 plays backwards.</summary>
    public float Speed { get; set; } = 1;

    [RunTime]
    public float Time
    {
        get => (float)time;
        set
        {
            time = value;
            clip?.Show(Place(time));
        }
    }

    public bool Playing { get; private set; }

    public Clip? Find(string name) => Clips.Find(c => c.Name == name);

    /// <summary>Replaces the current clip, starting at its end if the speed is negative. False if there is no such clip.</summary>
    public bool Play(string name)
    {
        if (Find(name) is not { } found) return false;
        clip = found;
        Playing = true;
        Time = Speed < 0 ? clip.Duration : 0;
        return true;
    }

    /// <summary>Keeps the current pose.</summary>
    public void Stop() => Playing = false;

    protected override void OnEnable()
    {
        if (PlayOnEnable != "" && !Play(PlayOnEnable)) Log.Error($"{Object.Path}: there is no clip '{PlayOnEnable}'");
    }

    protected override void OnMotion()
    {
        if (!Playing) return;
        var playing = clip!;
        var before = time == 0 ? Moments<TimedCall>.Start : time;
        time += Engine.Time.ExactDelta * Speed;
        var over = playing.Wrap == ClipWrap.Once && (Speed >= 0 ? time > playing.Duration - 1e-6 : time < 1e-6);
        if (over) time = Speed >= 0 ? playing.Duration : 0;
        playing.Show(Place(time));
        foreach (var call in new Moments<TimedCall>(playing.Calls, before, time, playing.LoopLength))
        {
            call.Call?.Invoke();
            if (call.Name != "") Happened?.Invoke(call.Name);
        }
        if (!over || clip != playing) return;
        Playing = false;
        Ended?.Invoke(playing);
    }

    float Place(double at)
    {
        var length = clip!.Duration;
        if (length <= 0) return 0;
        var passes = at / length;
        return clip.Wrap switch
        {
            ClipWrap.Loop => (float)((passes - Math.Floor(passes)) * length),
            ClipWrap.Swing => (float)(Math.Abs(passes - 2 * Math.Round(passes / 2)) * length),
            _ => (float)Math.Clamp(at, 0, length),
        };
    }
}
