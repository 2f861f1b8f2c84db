namespace Keepfall.Game;

/// <summary>A source of random numbers that gives the same ones on both clients.</summary>
public sealed class RandomSeed(int seed, int min, int max)
{
    public readonly int seed = seed, min = min, max = max;

    public RandomSeed() : this(0, int.MinValue, int.MaxValue) { }
}
