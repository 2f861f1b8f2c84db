namespace Keepfall.Game;

/// <summary>A variable for an effect. It is empty once the effect has ended, since the pool may have handed it to somebody else.</summary>
public sealed class NFCL_CustomEffect : ConfiguredValue<FightEffect?>
{
    Held<FightEffect> held;

    public override FightEffect? GetVal() => held.Value;

    public override void SetVal(FightEffect? value) => held = new(value);

    protected override void Reset() => held = new(Initial);
}
