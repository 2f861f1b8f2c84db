using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A coin that falls to the ground, hops once, rests, and flies to the counter.</summary>
public sealed class CoinFlyComponent : Component
{
    const float FlightTime = .5f;

    /// <summary>Seconds from the monster until it leaves for the counter, at least.</summary>
    public static float rest;

    /// <summary>The length and the height of the hop.</summary>
    public static (float Way, float Height) hop;

    /// <summary>Runs when it has arrived.</summary>
    public Action? callBack;

    /// <param name="upPos">Its height is the arc's.</param>
    /// <param name="speed">Units a second, of the fall and of the hop.</param>
    public void SetData(Vector2 originalPos, Vector2 upPos, Vector2 targetPos, Vector2 finalPos, float[] speed)
    {
        Transform.Position = originalPos.WithZ();
        StartRoutine(Fly(upPos.Y - originalPos.Y, targetPos, finalPos, speed));
    }

    IEnumerator Fly(float height, Vector2 landing, Vector2 counter, float[] speed)
    {
        var started = Time.Now;
        var direction = landing.X < Transform.Position.X ? -1 : 1;
        yield return _MoveAnim(landing, height, speed[0]);
        yield return _MoveAnim(landing with { X = landing.X + hop.Way * direction }, hop.Height, speed[1]);
        yield return new WaitSeconds(started + rest - Time.Now);
        yield return Transform.Tween(Prop.Position, counter.WithZ(), FlightTime);
        callBack?.Invoke();
        Object.Destroy();
    }

    /// <summary>An arc, which falls as fast as it has risen.</summary>
    Tween _MoveAnim(Vector2 to, float height, float speed)
    {
        var from = Transform.Position;
        var (time, top) = (MathF.Abs(to.X - from.X) / speed, from.Y + height);
        var rise = time * height / (MathF.Abs(to.Y - top) + height);
        return Tween.Together(
            Transform.Tween(Prop.X, to.X, time).With(Ease.Linear),
            Transform.Tween(Prop.Y, top, rise).With(Ease.CircOut),
            Transform.Tween(Prop.Y, to.Y, time - rise).With(Ease.CircIn).After(rise));
    }
}
