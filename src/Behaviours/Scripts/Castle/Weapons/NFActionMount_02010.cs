namespace Keepfall.Game;

/// <summary>The arrow tower, whose sentry peeks out now and then.</summary>
public sealed class NFActionMount_02010 : MachineScript
{
    /// <summary>Chance in tenths that the sentry doesn't peek out after an idle.</summary>
    const int PlainIdles = 7;

    protected override (int Hit, int Attack, int Death) Tracks => (2, 3, 5);

    protected override bool AttacksOn(string request) => request == "shot";

    protected override void Begin()
    {
        sa?.ClearAll();
        PlayIdle(null);
    }

    void PlayIdle(Playback? completed)
    {
        if (!Life.Alive) return;
        var peeks = completed?.Name == "Standby" && Rng.Range(0, 10) >= PlainIdles;
        sa?.Play(IdleTrack, peeks ? "Standby2" : "Standby")?.Passed += PlayIdle;
    }
}
