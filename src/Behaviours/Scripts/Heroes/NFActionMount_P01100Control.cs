using System.Numerics;

namespace Keepfall.Game;

/// <summary>Grows the guard's wings once it stands.</summary>
public sealed class NFActionMount_P01100Control : UnitScript<NFServant>
{
    const float Folded = .001f;

    public Transform targetPs = null!;

    /// <summary>Seconds until the wings begin to grow, and for which they grow.</summary>
    public float waitTime = .8f, taskTime = .6f;

    protected override void Begin()
    {
        targetPs.LocalScale = new(Folded);
        var growth = targetPs.Tween(Prop.Scale, Vector3.One, taskTime).After(waitTime);
        Life.OnEnd(() => growth.Stop());
    }
}
