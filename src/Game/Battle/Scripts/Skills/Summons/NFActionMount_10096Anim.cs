namespace Keepfall.Game;

/// <summary>Plays what the unit asks for on its rig, and a flinch over it at a heavy hit.</summary>
public sealed class NFActionMount_10096Anim : UnitScript<NFHarmableUnit>
{
    const int ActionTrack = 2, HitTrack = 3;

    public Skeleton sa = null!;

    protected override void Wake()
    {
        unit.OnPlayAnim += (name, _, loop, _, _) => sa.Play(ActionTrack, name, loop);
        unit.OnHarm += MyHarm;
    }

    protected override void Begin() => sa.Play(ActionTrack, "Standby", loop: true);

    void MyHarm(NFHarmEvent harm)
    {
        if (!harm.IsHeavy) return;
        sa.Clear(HitTrack);
        sa.Overlay(HitTrack, "Gethit1");
    }
}
