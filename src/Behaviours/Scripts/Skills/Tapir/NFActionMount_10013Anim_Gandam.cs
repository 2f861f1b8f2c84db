using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The companion's model: it stays where it appeared for a moment, glides to its unit and hovers there.</summary>
public sealed class NFActionMount_10013Anim_Gandam : UnitScript<NFRangeItem>
{
    const float AppearSeconds = 1.1f, GlideSeconds = .3f, HoverSeconds = 1.5f, HoverHeight = .5f;

    /// <summary>It defaults to the one on or below this object.</summary>
    [AllowNull] public StateAnimator animator;

    /// <summary>The child that faces the enemy and is held back.</summary>
    public Transform rotateTrans = null!;

    Vector3? WaitStartPos;
    Tween glide, hover;

    protected override void Wake()
    {
        animator ??= Object.FindBelow<StateAnimator>(inactiveToo: true)!;
        unit.OnPlayAnim += (name, _, _, _, _) =>
        {
            if (name == "attack1") animator.Fire("fire");
        };
    }

    protected override void Begin()
    {
        animator.Fire("reset");
        rotateTrans.LocalPosition = Vector3.Zero;
        rotateTrans.WorldAngles = new(0, unit.team?.type == TeamType.Left ? 0 : 180, 0);
        Run(MyTask(Transform.Position));
    }

    protected override void Die(NFDestroyEvent? e)
    {
        animator.Fire("die");
        Transform.LocalPosition = Vector3.Zero;
    }

    protected override void End()
    {
        WaitStartPos = null;
        glide.Stop();
        hover.Stop();
    }

    protected override void OnLateFrame()
    {
        if (WaitStartPos is { } place) rotateTrans.Position = place;
    }

    IEnumerator MyTask(Vector3 startPos)
    {
        WaitStartPos = startPos;
        yield return QelWaitTime.Wait(AppearSeconds);
        WaitStartPos = null;
        glide = rotateTrans.Tween(Prop.LocalPosition, Vector3.Zero, GlideSeconds).With(Ease.SineInOut);
        yield return QelWaitTime.Wait(GlideSeconds);
        hover = Transform.Tween(Prop.LocalY, HoverHeight, HoverSeconds).With(Ease.SineInOut).Repeat(kind: LoopKind.Yoyo);
    }
}
