namespace Keepfall.Game;

/// <summary>A seeded generator, reset with its tree or unit so that both clients draw the same numbers.</summary>
public sealed class NFCL_CustomRandomSeed : CustomValue<RandomSeed?>
{
    [NFParam(Needed = true)] public RandomSeed? val;

    protected override RandomSeed? Initial => val is null ? throw new QelException("随机数没有种子:" + name) : new(val.seed, val.min, val.max);
}
