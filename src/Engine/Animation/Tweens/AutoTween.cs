namespace Keepfall.Engine;

/// <summary>A tween as a designer wrote it. It plays when the object is switched on, or when something calls it.</summary>
public sealed class AutoTween : Component
{
    Tween running;

    /// <summary>What it moves; without one the object's place.</summary>
    public Component? Target { get; set; }

    /// <summary>The name of a property in <see cref="Prop"/> that is a single number, such as "localY" or "alpha".</summary>
    public string Property { get; set; } = "";

    /// <summary>Set first; without one it starts from what is there.</summary>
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
        running = TweenMaking.Make(target, property, To, Seconds).After(Delay).With(Ease).Repeat(Passes, Loop).Unscaled(Unscaled).WhenDone(() => OnDone?.Invoke());
    }

    /// <summary>Stays where it is.</summary>
    public void Stop() => running.Stop();

    protected override void OnEnable()
    {
        if (PlayOnEnable) Play();
    }

    protected override void OnDisable() => Stop();
}
