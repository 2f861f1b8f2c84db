using System.Numerics;

namespace Keepfall.Game;

/// <summary>Flies on an arc until it meets something of the other side.</summary>
public sealed class DemoShot : DemoMotion
{
    const float Radius = .2f;
    const float Lowest = -9;

    readonly Hit[] hits = new Hit[8];
    Vector2 speed;
    float gravity;
    uint targets;

    /// <summary>Tells what it hit, and where; it has ended then.</summary>
    public event Action<SceneObject, Vector2>? Arrived;

    /// <summary>The speed with which a shot gets from one place to another in a certain time.</summary>
    public static Vector2 SpeedFor(Vector2 from, Vector2 to, float seconds, float gravity) => (to - from) / seconds + new Vector2(0, gravity * seconds / 2);

    public void Fly(Vector2 from, Vector2 speed, float gravity, uint targets)
    {
        (this.speed, this.gravity, this.targets) = (speed, gravity, targets);
        PutAt(from);
        Turn();
        foreach (var trail in Object.FindAllBelow<Trail>()) trail.Clear();
    }

    protected override Vector2 Step(Vector2 from)
    {
        var to = from + speed * StepTime - new Vector2(0, gravity * StepTime * StepTime / 2);
        speed.Y -= gravity * StepTime;
        var way = to - from;
        if (Contacts.CastCircle(from, Radius, way, way.Length(), targets, hits) > 0)
        {
            // Whoever listens may destroy it.
            Arrived?.Invoke(hits[0].Shape.Object, hits[0].Point);
            Object.Destroy();
        }
        else if (to.Y < Lowest) Object.Destroy();
        return to;
    }

    protected override void OnMotion()
    {
        base.OnMotion();
        Turn();
    }

    void Turn() => Transform.LocalAngles = new(0, 0, MathF.Atan2(speed.Y, speed.X) * (180 / MathF.PI));
}
