using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lets a second sprite effect grow from nothing whenever the one on this object starts.</summary>
public sealed class JND_Effect : Component
{
    const float GrowTime = 2;

    public SpriteEffect control = null!;

    protected override void OnWake() => Get<SpriteEffect>()!.OnMyStart += Grow;

    void Grow()
    {
        control.Transform.StopTweens();
        control.Transform.LocalScale = Vector3.Zero;
        control.Transform.Tween(Prop.Scale, Vector3.One, GrowTime);
    }
}
