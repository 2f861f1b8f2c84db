/*
 * Plays the boiler's movements on separate tracks of one rig, so that a jump or the shooting can
 * be ended by clearing its track while the others run on. Begin holds the unit until the entrance
 * has played, then frees it, lets the barrels lead their bones and starts the standby loop.
 * GunCharging tweens the barrels themselves, not the rig, and End stops those tweens and takes the
 * lead away again. RoleJump and StopRoleJump act on the hero's own rig instead, on a layer of his.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Animates the plain boiler on the tracks of its rig.</summary>
public sealed class NFActionMount_50036AnimSkeleton : NFActionMount_50036AnimBase
{
    const int IdleTrack = 1, MoveTrack = 2, AttackTrack = 3, HitTrack = 4, AirTrack = 5, DeathTrack = 10, EntranceTrack = 20;
    const int HeroLayer = 17;
    const string HeroJump = "jump2";

    /// <summary>Seconds between the reloads of two barrels.</summary>
    const float BarrelDelay = .06f;

    /// <summary>Rig units by which a raised barrel is pushed in.</summary>
    const float BarrelTravel = 30;

    /// <summary>The barrels, which lead their bones between the entrance and the death.</summary>
    public BoneFollower[] subs = [];

    /// <summary>Eases the barrels' turns.</summary>
    public KeyedCurve rotateCurve = new();

    /// <summary>Seconds from the start until the boiler has come down over the hero.</summary>
    public float waitAnimTime = .6f;

    Skeleton sa = null!;
    Tween[] reloads = [];

    protected override void Wake()
    {
        base.Wake();
        sa = Object.FindBelow<Skeleton>(inactiveToo: true)!;
        // Sized once from subs and indexed like it: reloads[i] is the reload of barrel i.
        reloads = new Tween[subs.Length];
    }

    protected override void Begin()
    {
        sa.ClearAll();
        base.Begin();
        Transform.LocalScale = new(Tiny);
        After(0, () => Transform.LocalScale = Vector3.One);
        var entrance = sa.Overlay(EntranceTrack, "admission_02");
        var release = Override(unit, NFUnit.StatusType.ISSELFHOLD, true);
        // Without an entrance animation the time is 0, so the hold still ends through the same
        // callback.
        After(entrance?.Last ?? 0, () =>
        {
            release();
            LeadBarrels(true);
            sa.Play(IdleTrack, "Standby", loop: true);
        });
        unit.SetP(AnimWaitTime, waitAnimTime);
        After(waitAnimTime, HideHero);
    }

    protected override void Die(NFDestroyEvent? e)
    {
        base.Die(e);
        // Death can come during the shooting or the entrance, whose tracks would otherwise keep
        // playing beside it.
        EndShoot();
        sa.Clear(EntranceTrack);
        sa.Play(DeathTrack, "die");
    }

    protected override void End()
    {
        foreach (var reload in reloads) reload.Stop();
        LeadBarrels(false);
    }

    protected override void Move(int moveType)
    {
        if (moveType == 0) sa.Clear(MoveTrack);
        else sa.Play(MoveTrack, moveType > 0 ? "Forward" : "Back off", loop: true);
    }

    protected override void Jump()
    {
        sa.Play(AirTrack, "jump");
        sa.Queue(AirTrack, "To ground", loop: true);
    }

    protected override void Fall() => sa.Play(AirTrack, "To ground", loop: true);

    protected override void StopJumpOrFall() => sa.Clear(AirTrack);

    protected override void Flinch() => sa.Overlay(HitTrack, "Gethit");

    protected override void GunCharging()
    {
        for (var i = 0; i < subs.Length; i++)
        {
            // Completing the former reload puts the barrel back at rest before its position is
            // read. Otherwise a charge in mid-push would take the pushed-in place for rest, and
            // the barrel would creep on with further reloads. The barrel at index 2 starts .12 s
            // late.
            reloads[i].Stop(complete: true);
            var barrel = subs[i].Transform;
            var rest = barrel.LocalPosition;
            reloads[i] = Tween.InOrder(
                barrel.Tween(Prop.Angle, 90, .4f).With(rotateCurve).After(BarrelDelay * i),
                barrel.Tween(Prop.LocalPosition, rest.AddY(-BarrelTravel), .08f).With(Ease.BackInOut).After(.2f),
                barrel.Tween(Prop.LocalPosition, rest, .1f).With(Ease.QuartOut).After(.3f),
                barrel.Tween(Prop.Angle, 0, .3f).With(rotateCurve).After(.3f));
        }
    }

    protected override void StartShoot() => sa.Play(AttackTrack, "attack", loop: true);

    protected override void EndShoot() => sa.Clear(AttackTrack);

    protected override void RoleJump(NFRole hero)
    {
        // A hero whose rig lacks this animation keeps the one he has.
        if (hero.roleBase is RoleSkeletonLayer view && view.GetAnimation(HeroJump, canNull: true) is not null)
            view.SetPlayAnim(HeroLayer, HeroJump, loop: true);
    }

    protected override void StopRoleJump(NFRole hero) => (hero.roleBase as RoleSkeletonLayer)?.ClearLayer(HeroLayer);

    void LeadBarrels(bool leading)
    {
        foreach (var barrel in subs) barrel.Leading = leading;
    }
}
