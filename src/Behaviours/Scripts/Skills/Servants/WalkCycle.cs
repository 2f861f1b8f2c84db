namespace Keepfall.Game;

/// <summary>Swaps the idle loop of a rig for its walk while the unit moves sideways.</summary>
public sealed class WalkCycle : UnitScript<NFServant>
{
    const int IdleTrack = 2;
    const string Stand = "Standby", Walk = "Forward";

    Skeleton skeleton = null!;

    protected override void Wake() => skeleton = Get<Skeleton>()!;

    protected override void OnFrame()
    {
        if (!Life.Alive) return;
        var (wanted, other) = unit.trans!.speed.X != 0 ? (Walk, Stand) : (Stand, Walk);
        if (skeleton.Playing(IdleTrack)?.Name == other) skeleton.Play(IdleTrack, wanted, loop: true);
    }
}
