using System.Numerics;

namespace Keepfall.Game;

/// <summary>Carries a door, and loses it with half of its health.</summary>
[Needs("attack")]
public sealed class PegGuard : RiggedWalker
{
    const int HitTrack = 3;

    /// <summary>Health at which the door falls, how deep it falls, and the seconds in which it does and in which it shrinks away.</summary>
    const float WeakHealth = .5f, Depth = 20, FallTime = 2, ShrinkTime = 3;

    public BoneFollower shield = null!;

    protected override void Wake()
    {
        base.Wake();
        unit.OnHarm += harm =>
        {
            if (Life.Alive && harm.value != 0) Rig.Overlay(HitTrack, "Gethit2");
        };
        unit.OnHPChanged += _ => LoseShield();
    }

    protected override void Appear()
    {
        Rig.ClearAll();
        Rig.Play(WalkTrack, "admission");
        Rig.Queue(WalkTrack, "Forward", loop: true);
        shield.Leading = false;
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "ReadyAttack") Rig.Overlay(ActionTrack, "attack1");
        else if (name == "Attack") Strike(Target, Need<float>(tree, "attack"));
    }

    protected override void Die(NFDestroyEvent? e) => Rig.Play(DeathTrack, "die1");

    void LoseShield()
    {
        if (shield.Leading || unit.hp > WeakHealth * unit.maxHp) return;
        shield.Leading = true;
        var place = shield.Transform;
        place.Tween(Prop.Position, place.Position - Depth * Vector3.UnitY, FallTime);
        place.Tween(Prop.Scale, Vector3.Zero, ShrinkTime);
    }
}
