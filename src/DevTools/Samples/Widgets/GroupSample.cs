namespace Keepfall.Game;

/// <summary>Fills the studio's list that opens at any record.</summary>
public sealed class GroupSample : Component
{
    public CustomAutoGroup records = null!;

    protected override void OnStart() => records.OpneGroup([.. SampleRecord.Things(40)], 12);
}
