using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The pearl grows from nothing, first behind the clam and then in front of it.</summary>
public sealed class NFActionMount_20181Layer : UnitScript
{
    const int BehindClam = -4, BeforeClam = -2;

    /// <summary>Seconds from the start.</summary>
    const float ComesForward = .3f, FullGrown = .5f;

    Skeleton sa = null!;
    Visual picture = null!;

    protected override void Wake()
    {
        sa = Object.FindBelow<Skeleton>(inactiveToo: true)!;
        picture = sa.Get<SkeletonVisual>()!;
    }

    protected override void Begin()
    {
        Transform.LocalScale = Vector3.Zero;
        // Upright, with its facing kept.
        Transform.Right = Transform.Right.X < 0 ? -Vector3.UnitX : Vector3.UnitX;
        picture.Order = BehindClam;
        sa.Play(2, "idle", loop: true);
        Run(LayerTask());
    }

    IEnumerator LayerTask()
    {
        var time = 0f;
        while (time < FullGrown)
        {
            yield return null;
            time += QelFixedUpdateManager.deltaTime;
            Transform.LocalScale = new(MathF.Min(time / FullGrown, 1));
            if (time > ComesForward) picture.Order = BeforeClam;
        }
    }
}
