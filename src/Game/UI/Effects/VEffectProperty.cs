namespace Keepfall.Game;

/// <summary>Base of steps that tween a property from one value to another.</summary>
/// <param name="title">Format of the step's name, with target, start and end.</param>
public abstract class VEffectProperty<TTarget, TValue>(Property<TTarget, TValue> property, string title) : VEffectTweenBase where TTarget : Component
{
    public TValue startVal = default!, endVal = default!;

    /// <summary>Null if the target is missing.</summary>
    protected abstract TTarget? Target { get; }

    protected virtual Component? Titled => Target;

    public override void ResetToStart() => Set(startVal);

    public override void ResetToEnd() => Set(endVal);

    public override void GetStartValue() => Get(ref startVal);

    public override void GetEndValue() => Get(ref endVal);

    public override string GetName() => string.Format(title, NameOf(Titled), startVal, endVal);

    protected override Tween CreateTweener() => TweenTo(endVal);

    protected override Tween CreateTweenerBack() => TweenTo(startVal);

    /// <summary>The target; throws if it is missing. Overrides return null to skip the step instead.</summary>
    protected virtual TTarget? Reach() => Need(Target);

    protected virtual Tween TweenTo(TValue value) => Reach() is { } target ? target.Tween(property, value, duration) : default;

    void Set(TValue value)
    {
        if (Reach() is { } target) property.Set(target, value);
    }

    void Get(ref TValue value)
    {
        if (Reach() is { } target) value = property.Get(target);
    }
}

/// <summary>A property step whose target is set in the template; see <c>TweenSteps.cs</c>.</summary>
public abstract class VEffectOn<TTarget, TValue>(Property<TTarget, TValue> property, string title)
    : VEffectProperty<TTarget, TValue>(property, title) where TTarget : Component
{
    public TTarget target = null!;

    protected sealed override TTarget? Target => target;
}
