using System.Globalization;

namespace Keepfall.Engine;

/// <summary>A smooth curve through keys over time. Outside the keys the nearest value holds; without keys it is 0.</summary>
public sealed class KeyedCurve(params CurveKey[] keys)
{
    const int NumbersInFives = 5;

    public ReadOnlySpan<CurveKey> Keys => keys;

    public float Duration => keys.Length > 0 ? keys[^1].Time : 0;

    /// <summary>
    /// Reads a curve in one of three forms: "0:0 0.5:1 1:0" (time and value, flat at each key); one list separated by commas, five numbers a key
    /// (time, value, tangents before and after, weighted mode), ignoring an incomplete last key; or keys separated by "|", see <see cref="FromSix"/>.
    /// </summary>
    public static KeyedCurve Parse(string text)
    {
        if (text.Contains(':')) return new([.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(FromPair)]);
        if (text.Contains('|')) return new([.. text.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(key => FromSix(Numbers(key, ',')))]);
        return FromFives(Numbers(text, ','));
    }

    static CurveKey FromPair(string pair) =>
        Numbers(pair, ':') is [var time, var value] ? new(time, value) : throw new FormatException($"'{pair}' is no time:value");

    public static KeyedCurve FromFives(ReadOnlySpan<float> numbers)
    {
        var keys = new CurveKey[numbers.Length / NumbersInFives];
        for (var i = 0; i < keys.Length; i++)
        {
            var key = numbers[(i * NumbersInFives)..];
            keys[i] = new(key[0], key[1], key[2], key[3], WeightedMode: (int)key[4]);
        }
        return new(keys);
    }

    /// <summary>Time, value, tangents before and after, weights before and after; what is missing is 0.</summary>
    public static CurveKey FromSix(ReadOnlySpan<float> numbers)
    {
        Span<float> key = stackalloc float[6];
        key.Clear();
        numbers[..Math.Min(6, numbers.Length)].CopyTo(key);
        return new(key[0], key[1], key[2], key[3], key[4], key[5], 3);
    }

    public float At(float time)
    {
        if (keys.Length == 0) return 0;
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == 0) return keys[0].Value;
        if (next == keys.Length) return keys[^1].Value;
        return Between(keys[next - 1], keys[next], time);
    }

    /// <summary>The six-number form.</summary>
    public override string ToString() => string.Join('|', keys.Select(static k =>
        string.Create(CultureInfo.InvariantCulture, $"{k.Time},{k.Value},{k.InTangent},{k.OutTangent},{k.InWeight},{k.OutWeight}")));

    static float Between(in CurveKey from, in CurveKey to, float time)
    {
        // An infinite tangent makes a step: hold the value until the next key.
        if (!float.IsFinite(from.OutTangent) || !float.IsFinite(to.InTangent)) return from.Value;
        var length = to.Time - from.Time;
        var (reach, back) = (from.WeightAfter, to.WeightBefore);
        var share = (time - from.Time) / length;
        if (reach != CurveKey.PlainWeight || back != CurveKey.PlainWeight) share = FindShare(reach, 1 - back, share);
        return Bezier(from.Value, from.Value + from.OutTangent * reach * length, to.Value - to.InTangent * back * length, to.Value, share);
    }

    /// <summary>Weighted time isn't linear in the Bezier parameter, so find the parameter by bisection.</summary>
    static float FindShare(float first, float second, float time)
    {
        var (low, high) = (0f, 1f);
        for (var i = 0; i < 20; i++)
        {
            var middle = (low + high) / 2;
            if (Bezier(0, first, second, 1, middle) < time) low = middle;
            else high = middle;
        }
        return (low + high) / 2;
    }

    static float Bezier(float a, float b, float c, float d, float t)
    {
        var left = 1 - t;
        return left * left * left * a + 3 * left * left * t * b + 3 * left * t * t * c + t * t * t * d;
    }

    static float[] Numbers(string text, char separator) =>
        text == "" ? [] : Array.ConvertAll(text.Split(separator), static n => float.Parse(n, CultureInfo.InvariantCulture));
}
