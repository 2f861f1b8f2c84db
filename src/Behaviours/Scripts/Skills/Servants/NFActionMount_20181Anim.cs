/*
 * Finds the skeleton once in Wake, even an inactive one, and loops "idle" on it at each start.
 */
namespace Keepfall.Game;

/// <summary>Starts the pearl's idle loop.</summary>
public sealed class NFActionMount_20181Anim : UnitScript
{
    Skeleton anim = null!;

    protected override void Wake() => anim = Object.FindBelow<Skeleton>(inactiveToo: true)!;

    protected override void Begin() => anim.Play(2, "idle", loop: true);
}
