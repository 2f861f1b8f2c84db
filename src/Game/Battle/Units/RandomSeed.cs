namespace Keepfall.Game;

/// <summary>
/// Gives the same random numbers on both clients: they share only the seed and the bounds. All draws are remembered, so a client that has
/// drawn less can ask for one by its index.
/// </summary>
public sealed class RandomSeed
{
    const float Thousandths = 1000;

    readonly List<int> rangeList = [];

    public RandomSeed() { }

    public RandomSeed(int seed, int min, int max) => Init(seed, min, max);

    public int seed { get; private set; }

    public int min { get; private set; } = int.MinValue;

    public int max { get; private set; } = int.MaxValue;

    /// <summary>The underlying generator; direct draws from it aren't remembered.</summary>
    public Random? random { get; private set; }

    /// <summary>Reseeds and forgets all draws.</summary>
    public void Init(int seed, int min, int max)
    {
        this.seed = seed;
        this.min = min;
        this.max = max;
        random = new(seed);
        rangeList.Clear();
    }

    /// <summary>The next number, from the lower bound to below the upper.</summary>
    public int GetRandomI()
    {
        rangeList.Add(random!.Next());
        return ChangeValueToInt(rangeList[^1], min, max);
    }

    /// <summary><see cref="GetRandomI"/> divided by 1000.</summary>
    public float GetRandomF() => GetRandomI() / Thousandths;

    public int GetRandomIByIndex(int index)
    {
        while (index >= rangeList.Count) GetRandomI();
        return ChangeValueToInt(rangeList[index], min, max);
    }

    public float GetRandomFByIndex(int index) => GetRandomIByIndex(index) / Thousandths;

    /// <summary>Spreads raw draws evenly from the lower to the upper bound.</summary>
    public static int ChangeValueToInt(int value, int min, int max) => (int)(min + ((long)max - min) * (value / (double)int.MaxValue));
}
