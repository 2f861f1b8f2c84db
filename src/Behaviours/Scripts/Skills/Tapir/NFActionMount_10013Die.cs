namespace Keepfall.Game;

/// <summary>Shows the effect "die" once the companion's death animation is over.</summary>
public sealed class NFActionMount_10013Die : UnitScript<NFRangeItem>
{
    string? dieEffectName;

    // The end of the scene also stops the unit, but without a record.
    protected override void Wake() => unit.OnTrueMyDestory += e =>
    {
        if (e?.target is { } record) Links.Play(dieEffectName, record.heartPosition);
    };

    protected override void Begin() => dieEffectName = EffectNamed("die");
}
