/*
 * Overlays the animations that the unit asks for on their own track, and sizes the impulse that
 * the base class adds for an arrow's hit.
 */
namespace Keepfall.Game;

/// <summary>The common pig: the harder the shot, the further it flies.</summary>
public sealed class NFActionMount_FeiZhuAnimation : PigAnimation
{
    const int HitTrack = 2, Order = 10;

    Skeleton sa = null!;

    protected override void Wake()
    {
        base.Wake();
        sa = Object.FindBelow<Skeleton>(inactiveToo: true)!;
        sa.Get<Visual>()?.Order = Order;
    }

    protected override void PlayAnim(string name)
    {
        sa.Clear(HitTrack);
        sa.Overlay(HitTrack, name);
    }

    /// <summary>
    /// Damage 30 gives 60; from 100 up it stays 200.
    /// </summary>
    protected override float Struck(float damage) => 2 * Math.Clamp(damage, 0, StrongestHit);
}
