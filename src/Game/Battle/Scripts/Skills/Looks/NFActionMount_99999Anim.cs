namespace Keepfall.Game;

/// <summary>Plays the animations that the unit asks for on its rig, which walks from the start. A heavy hit clears the track above.</summary>
public sealed class NFActionMount_99999Anim : UnitScript<NFHarmableUnit>
{
    const int MainTrack = 2, OverlayTrack = 3;

    Skeleton sa = null!;

    protected override void Wake()
    {
        sa = Object.FindBelow<Skeleton>(inactiveToo: true)!;
        unit.OnPlayAnim += (name, _, loop, _, _) =>
        {
            if (Life.Alive) sa.Play(MainTrack, name, loop);
        };
        unit.OnHarm += GetHarm;
    }

    protected override void Begin() => sa.Play(MainTrack, "Forward", loop: true);

    void GetHarm(NFHarmEvent harm)
    {
        if (!harm.IsHeavy) return;
        sa.Clear(OverlayTrack);
        sa.QueueNothing(OverlayTrack);
    }
}
