using System.Numerics;

namespace Keepfall.Game;

/// <summary>The royal pig: it is pushed by the share of its health that a shot takes, finishes one flinch before the next, and carries a bubble.</summary>
public sealed class NFActionMount_FeiZhuAnimation3D : PigAnimation
{
    /// <summary>The impulse of a hit that takes all its health.</summary>
    const float FullPush = 2000;

    const float Scratch = .1f;

    StateAnimator animator = null!;
    bool pigGetHitOver = true;

    /// <summary>The size of the flinch that plays, and the damage that is yet to be shown.</summary>
    float lastAnim, harm;

    NFUnitInfo? shield;

    protected override void Wake()
    {
        base.Wake();
        animator = Object.FindBelow<StateAnimator>(inactiveToo: true)!;
        foreach (var state in Object.FindAllBelow<PigGetHitOver>(inactiveToo: true)) state.OnOver += HitOver;
    }

    protected override void Begin()
    {
        base.Begin();
        animator.Restart();
        animator.Fire("init");
        HitOver();
        harm = 0;
        animator.Transform.LocalAngles = new(0, ViewDepth.Mirrored ? 0 : 180, 0);
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "CreateSafa" && Life.Alive) shield = Need<NFUnitInfo>(tree, "保护罩");
    }

    protected override void End() => shield = null;

    protected override void OnLateFrame()
    {
        if (shield is { destroyed: false, unit: NFRangeItem bubble }) bubble.Transform.WorldAngles = ViewDepth.Mirrored ? 180 * Vector3.UnitY : default;
    }

    protected override float Struck(float damage)
    {
        harm = damage;
        return Math.Clamp(damage / unit.maxHp * FullPush, 0, StrongestHit);
    }

    protected override void PlayAnim(string name)
    {
        if (harm <= 0 || lastAnim != 0 && !pigGetHitOver) return;
        lastAnim = harm <= Scratch ? 0 : Rng.Unit < .5f ? .5f : 1;
        animator.Set("hitnum", lastAnim);
        animator.Set("leftright", name == "Gethit2" ? 0 : 1);
        animator.Fire("gethit");
        pigGetHitOver = false;
        harm = 0;
    }

    void HitOver()
    {
        pigGetHitOver = true;
        lastAnim = 0;
    }
}
