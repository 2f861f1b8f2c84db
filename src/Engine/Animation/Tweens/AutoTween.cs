namespace Keepfall.Engine;

/// <summary>A tween set up in a template. It plays when enabled, or when <see cref="Play"/> is called.</summary>
public sealed class AutoTween : Component
{
    Tween running;

    /// <summary>Defaults to the object's transform.</summary>
    public Component? Target { get; set; }

    /// <summary>The name of a property in <see cref="Prop"/> that is a single number, such as "localY" or "alpha".</summary>
    public string Property { get; set; } = "";

    /// <summary>Start value; null starts from the current one.</summary>
    public float? From { get; set; }

    public float To { get; set; }

    public float Seconds { get; set; } = 1;

    public float Delay { get; set; }

    public Ease Ease { get; set; }

    /// <summary>-1 goes on until it is stopped.</summary>
    public int Passes { get; set; } = 1;

    public LoopKind Loop { get; set; }

    public bool Unscaled { get; set; }

    public bool PlayOnEnable { get; set; } = true;

    public Callback? OnDone { get; set; }

    public void Play()
    {
        Stop();
        var target = Prop.OwnerOf(Property, Target.Live() ?? Transform);
        var property = Prop.TryFind(Property, target) ?? throw new InvalidOperationException($"a {target.GetType().Name} has no number '{Property}' to move");
        if (From is { } from) property.Write(target, new(from, 0, 0, 0));
        running = TweenMaking.Make(target, property, To, Seconds).After(Delay).With(Ease).Repeat(Passes, Loop).Unscaled(Unscaled);
        running.WhenDone(() => OnDone?.Invoke());
    }

    /// <summary>Leaves the value as it is.</summary>
    public void Stop() => running.Stop();

    protected override void OnEnable()
    {
        if (PlayOnEnable) Play();
    }

    protected override void OnDisable() => Stop();
}
