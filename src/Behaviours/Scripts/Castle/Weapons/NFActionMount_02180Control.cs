namespace Keepfall.Game;

/// <summary>The balloon dock: after each launch it blows up the next balloon, which is full when the wait is over.</summary>
[Needs("冷却时间", "eachtimeinterval")]
public sealed class NFActionMount_02180Control : MachineScript
{
    /// <summary>Pieces that go onto <see cref="layerMask"/> once the castle has set the part's own layer.</summary>
    public Transform[] plans = [];

    public int layerMask;

    Playback? inflation;

    protected override void Begin()
    {
        base.Begin();
        inflation = null;
        EachStep(() => inflation?.Time = Need<float>("冷却时间") / Need<float>("eachtimeinterval") * inflation.Last);
        After(0, () =>
        {
            foreach (var piece in plans) piece.Object.Layer = layerMask;
        });
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "attack" || !Life.Alive) return;
        inflation = sa?.Play(ActionTrack, "attack");
        inflation?.Speed = 0;
    }
}
