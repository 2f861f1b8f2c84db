using System.Numerics;

namespace Keepfall.Game;

/// <summary>Throws a chain link off: it leaves its parent, spins, shrinks and is destroyed.</summary>
public sealed class LianZiBoom : Component
{
    const float Seconds = .3f, Gravity = 10;

    Transform childTrans = null!;
    Vector3 velocity, startScale;
    float rotateSpeed, nowTime;

    protected override void OnWake()
    {
        Object.SetParent(NFFight.current?.Object, keepWorld: true);
        childTrans = Object.Children[0].Transform;
        startScale = childTrans.LocalScale;
        // A look must not use up the fight's random numbers.
        velocity = new(Random.Shared.Next(-5, 5), Random.Shared.Next(-10, 10), 0);
        rotateSpeed = Random.Shared.Next(360, 450) * (Random.Shared.Next(2) == 0 ? -1 : 1);
    }

    protected override void OnFrame()
    {
        nowTime += Time.Delta;
        Transform.Position += velocity * Time.Delta;
        velocity.Y -= Gravity * Time.Delta;
        childTrans.TurnInWorld(new(0, 0, rotateSpeed * Time.Delta));
        childTrans.LocalScale = startScale * MathF.Max(0, 1 - nowTime / Seconds);
        if (nowTime >= Seconds) Object.Destroy();
    }
}
