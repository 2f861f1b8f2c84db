namespace Keepfall.Game;

/// <summary>The rig of a projectile that leaves folded, opens once and then loops.</summary>
public abstract class UnfoldingRig(string opening, string openLoop) : UnitScript<NFArrow>
{
    const int Track = 1;
    const string Folded = "Idel";

    Skeleton sa = null!;

    protected override void Wake() => sa = Get<Skeleton>()!;

    protected override void Begin()
    {
        sa.Play(Track, Folded);
        sa.Queue(Track, opening)?.Started += _ => Opens();
        sa.Queue(Track, openLoop, loop: true);
    }

    protected override void Die(NFDestroyEvent? e) => sa.Play(Track, Folded, loop: true);

    protected virtual void Opens() { }
}
