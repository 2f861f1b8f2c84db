using System.Numerics;

namespace Keepfall.Game;

/// <summary>Turns paths into lists of offsets, one for each step. The first offset is zero.</summary>
public static class PathOffsets
{
    /// <summary>Cache of decoded texts. The lists are shared and must not be modified.</summary>
    static readonly Dictionary<(string Text, float Step), List<Vector3>> hashData = [];

    public static List<Vector3> Between(List<Vector3> positions) => [default, .. positions.Skip(1).Select((position, i) => position - positions[i])];

    /// <summary>From the older text form: 3N + 1 control points of three numbers each, then the lengths of the N segments.</summary>
    public static List<Vector3> FromOldText(string text, float step)
    {
        if (hashData.TryGetValue((text, step), out var known)) return known;
        var numbers = MyBezierLineStruct.Numbers(text);
        var segments = numbers.Length / 10;
        if (numbers.Length < 10 * segments + 3) throw new FormatException($"a path of {segments} segments needs {10 * segments + 3} numbers: {text}");
        List<Vector3> positions = [];
        var carry = 0f;
        for (var k = 0; k < segments; k++)
        {
            var (length, reached) = (numbers[9 * segments + 3 + k], carry);
            var sampled = reached < length;
            for (; reached < length; reached += step)
                positions.Add(Bezier.GetPoint(Point(3 * k), Point(3 * k + 1), Point(3 * k + 2), Point(3 * k + 3), reached / length));
            carry = sampled ? reached - length : 0;
        }
        return hashData[(text, step)] = positions.Count > 0 ? Between(positions) : throw new FormatException($"a path without length: {text}");

        Vector3 Point(int index) => new(numbers.AsSpan(3 * index));
    }

    /// <summary>The same path in as many steps, speeding up for a positive easing and slowing down for a negative one.</summary>
    public static List<Vector3> Eased(List<Vector3> positions, float easing)
    {
        var last = positions.Count - 1;
        if (last < 2) return Between(positions);
        var power = MathF.Abs(easing) + 1;
        return Between([.. positions.Select((_, i) =>
        {
            var at = last * (easing > 0 ? MathF.Pow((float)i / last, power) : 1 - MathF.Pow(1 - (float)i / last, power));
            var index = Math.Min((int)at, last - 1);
            return Vector3.Lerp(positions[index], positions[index + 1], at - index);
        })]);
    }
}
