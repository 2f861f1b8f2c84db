/*
 * Finds the skeleton below the unit on waking and, at each appearance, clears its tracks before
 * looping Walk on the walking track; a subclass that overrides Wake or Appear calls the base
 * first, since Rig is null until then.
 */
namespace Keepfall.Game;

/// <summary>Base of those that play their rig's animations themselves.</summary>
public abstract class RiggedWalker : CastleCoreServantAttack
{
    protected const int WalkTrack = 1, ActionTrack = 5, DeathTrack = 10;

    protected Skeleton Rig { get; private set; } = null!;

    protected virtual string Walk => "Standby";

    protected override void Wake()
    {
        base.Wake();
        Rig = Object.FindBelow<Skeleton>(inactiveToo: true)!;
    }

    protected override void Appear()
    {
        Rig.ClearAll();
        Rig.Play(WalkTrack, Walk, loop: true);
    }
}
