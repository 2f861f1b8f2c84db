using System.Numerics;

namespace Keepfall.Game;

/// <summary>Nodes draw whole thousandths, so that every client gets exactly the same numbers from a seed.</summary>
static class Thousandths
{
    public const int One = 1000;

    public static int Of(float value) => (int)(value * One);

    /// <summary>From the lower of the range's two bounds up to the higher, which is excluded.</summary>
    public static float Draw(this Random source, Vector2 range) => source.Next(Of(MathF.Min(range.X, range.Y)), Of(MathF.Max(range.X, range.Y))) / (float)One;

    /// <summary>Empty for a count below 1.</summary>
    public static List<float> Draw(this Random source, Vector2 range, int count)
    {
        List<float> numbers = [];
        while (numbers.Count < count) numbers.Add(source.Draw(range));
        return numbers;
    }
}
