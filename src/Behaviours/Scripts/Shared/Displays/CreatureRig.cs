namespace Keepfall.Game;

/// <summary>Plays what a creature's trees ask for on its rig, and a flinch over it at heavy hits.</summary>
/// <param name="first">The loop that plays from the start.</param>
public abstract class CreatureRig(string first) : UnitScript<NFHarmableUnit>
{
    const int MainTrack = 2, HitTrack = 3;

    Skeleton skeleton = null!;

    protected override void Wake()
    {
        skeleton = Object.FindBelow<Skeleton>(inactiveToo: true)!;
        unit.OnPlayAnim += (name, _, loop, _, _) =>
        {
            if (Life.Alive) skeleton.Play(MainTrack, name, loop);
        };
        unit.OnHarm += harm =>
        {
            if (!harm.IsHeavy) return;
            skeleton.Clear(HitTrack);
            skeleton.Overlay(HitTrack, "Gethit1");
        };
    }

    protected override void Begin()
    {
        skeleton.Clear(HitTrack);
        skeleton.Play(MainTrack, first, loop: true);
    }
}
