namespace Keepfall.Game;

/// <summary>The balloon dock.</summary>
public sealed class NFActionMount_02180Control : MachineScript
{
    /// <summary>Pieces that go onto <see cref="layerMask"/> once the castle has set the part's own layer.</summary>
    public Transform[] plans = [];

    public int layerMask;

    protected override string AttackNotice => "attack";

    protected override void Begin()
    {
        base.Begin();
        After(0, () =>
        {
            foreach (var piece in plans) piece.Object.Layer = layerMask;
        });
    }
}
