namespace Keepfall.Game;

/// <summary>Base of steps that play a tween.</summary>
public abstract class VEffectTweenBase : VEffectBase
{
    /// <summary>Seconds of one pass; 0 jumps to the end.</summary>
    public float duration = 1;
    public float delay;
    public Ease ease = Ease.Linear;

    /// <summary>-1 repeats until stopped.</summary>
    public int loops = 1;
    public LoopKind loopType = LoopKind.Yoyo;

    /// <summary>The tween of the latest play.</summary>
    [RunTime] public Tween tween;

    public override ValueTask Play() => Run(back: false);

    public override ValueTask PlayBack() => Run(back: true);

    public override void Stop() => tween.Stop();

    /// <summary>Creates the tween from the present value to the end value.</summary>
    protected abstract Tween CreateTweener();

    /// <summary>Creates the tween from the present value to the start value.</summary>
    protected abstract Tween CreateTweenerBack();

    ValueTask Run(bool back)
    {
        try
        {
            var jumps = duration <= 0;
            if (!jumps) Stop();
            if (back == jumps) ResetToStart();
            else ResetToEnd();
            if (jumps) return default;
            tween = (back ? CreateTweenerBack() : CreateTweener()).After(delay).With(ease).Repeat(loops, loopType);
            return tween.Over();
        }
        catch (Exception e)
        {
            return ValueTask.FromException(e);
        }
    }
}
