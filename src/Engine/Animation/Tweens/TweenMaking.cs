using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Starts tweens on components: <c>card.Transform.Tween(Prop.LocalX, 100, .3f).With(Ease.BackOut)</c>.</summary>
public static class TweenMaking
{
    public static Tween Tween<TTarget, TValue>(this TTarget target, Property<TTarget, TValue> property, TValue to, float seconds)
        where TTarget : Component => Make(ValueTween.Kind.To, target, property, to, seconds);

    /// <summary>Tweens relative to the start value; a rotation is about the local axes.</summary>
    public static Tween TweenBy<TTarget, TValue>(this TTarget target, Property<TTarget, TValue> property, TValue change, float seconds)
        where TTarget : Component => Make(ValueTween.Kind.By, target, property, change, seconds);

    /// <summary>Rotates about the object's own axes, on top of whatever else rotates it: 360 is one whole turn.</summary>
    public static Tween TweenTurn(this Transform target, Vector3 degrees, float seconds) =>
        Make(ValueTween.Kind.Add, target, Prop.Turn, degrees, seconds);

    /// <summary>Swings out by an offset and back, in a decaying oscillation.</summary>
    /// <param name="count">Number of swings.</param>
    /// <param name="elasticity">How far it overshoots to the other side, from 0 to 1.</param>
    public static Tween Punch<TTarget, TValue>(
        this TTarget target, Property<TTarget, TValue> property, TValue by, float seconds, int count = 10, float elasticity = 1)
        where TTarget : Component => Swing(ValueTween.Kind.Punch, target, property, by, seconds, count, elasticity, true);

    /// <summary>Jumps to and fro about the start value.</summary>
    /// <param name="count">Number of jumps.</param>
    /// <param name="randomness">By how many degrees the directions stray from a straight line.</param>
    public static Tween Shake<TTarget, TValue>(
        this TTarget target, Property<TTarget, TValue> property, TValue strength, float seconds, int count = 10, float randomness = 90, bool fadeOut = true)
        where TTarget : Component => Swing(ValueTween.Kind.Shake, target, property, strength, seconds, count, randomness, fadeOut);

    /// <summary>Types a text over the present one, character by character; tags are never cut.</summary>
    public static Tween TweenText(this Label target, string to, float seconds) =>
        Engine.Tween.Text(() => target.Text, text => target.Text = text, to, seconds, target);

    /// <summary>Stops this component's tweens, not those of its object's other components.</summary>
    public static void StopTweens(this Component target, bool complete = false) => TweenJob.StopAll(target, complete);

    /// <summary>For a property that was looked up by its name.</summary>
    internal static Tween Make(Component target, Property property, float to, float seconds) =>
        Tweens.Run(ValueTween.Make(ValueTween.Kind.To, target, property, new(to, 0, 0, 0), seconds));

    static Tween Make<TTarget, TValue>(ValueTween.Kind kind, TTarget target, Property<TTarget, TValue> property, TValue value, float seconds)
        where TTarget : class => Tweens.Run(ValueTween.Make(kind, target, property, Property<TTarget, TValue>.Pack(value), seconds));

    static Tween Swing<TTarget, TValue>(
        ValueTween.Kind kind, TTarget target, Property<TTarget, TValue> property, TValue by, float seconds, int count, float looseness, bool fades)
        where TTarget : class
    {
        var job = ValueTween.Make(kind, target, property, Property<TTarget, TValue>.Pack(by), seconds);
        job.Swing(count, looseness, fades);
        return Tweens.Run(job);
    }
}
