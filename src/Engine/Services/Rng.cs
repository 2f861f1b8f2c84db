using System.Numerics;

namespace Keepfall.Engine;

/// <summary>The game's random numbers; the same seed gives the same sequence.</summary>
public static class Rng
{
    static Random source = new(), seeds = new();

    public static void Seed(int seed)
    {
        source = new Random(seed);
        seeds = new Random(seed);
    }

    /// <summary>
    /// A seed for something with random numbers of its own. It doesn't depend on what was drawn before, such as by effects of a varying number of frames.
    /// </summary>
    public static int NextSeed() => seeds.Next(0, int.MaxValue);

    /// <summary>Draws from another source until the result is disposed; null changes nothing.</summary>
    public static Loan From(Random? other)
    {
        var loan = new Loan(source);
        source = other ?? source;
        return loan;
    }

    /// <summary>From <paramref name="low"/> up to, but not including, <paramref name="high"/>; the low end when there is nothing between.</summary>
    public static int Range(int low, int high) => high > low ? source.Next(low, high) : low;

    /// <summary>Both ends inclusive.</summary>
    public static float Range(float low, float high) => low + (high - low) * (float)(source.NextInt64(1 << 24) / (double)((1 << 24) - 1));

    public static float Unit => Range(0f, 1f);

    /// <summary>A point somewhere in the sphere of radius 1.</summary>
    public static Vector3 InSphere()
    {
        while (true)
        {
            var point = new Vector3(Range(-1f, 1f), Range(-1f, 1f), Range(-1f, 1f));
            if (point.LengthSquared() <= 1) return point;
        }
    }

    public static Vector2 InCircle()
    {
        while (true)
        {
            var point = new Vector2(Range(-1f, 1f), Range(-1f, 1f));
            if (point.LengthSquared() <= 1) return point;
        }
    }

    public readonly struct Loan(Random usual) : IDisposable
    {
        public void Dispose() => source = usual;
    }
}
