using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A keyframed channel. Outside its keys the nearest value holds.</summary>
/// <param name="Values">As many for each key as the channel has numbers, one key after the other.</param>
/// <param name="Eases">The easing from each key to the next.</param>
public sealed record RigCurve(float[] Times, float[] Values, RigEase[] Eases)
{
    public float At1(float time)
    {
        var (from, to, share) = Between(time);
        return Values[from] + (Values[to] - Values[from]) * share;
    }

    public Vector2 At2(float time)
    {
        var (from, to, share) = Between(time);
        return Vector2.Lerp(new(Values.AsSpan(from * 2)), new(Values.AsSpan(to * 2)), share);
    }

    public Vector4 At4(float time)
    {
        var (from, to, share) = Between(time);
        return Vector4.Lerp(new(Values.AsSpan(from * 4)), new(Values.AsSpan(to * 4)), share);
    }

    (int From, int To, float Share) Between(float time)
    {
        var next = 0;
        while (next < Times.Length && Times[next] <= time) next++;
        if (next == 0) return (0, 0, 0);
        if (next == Times.Length) return (next - 1, next - 1, 0);
        var u = (time - Times[next - 1]) / (Times[next] - Times[next - 1]);
        return (next - 1, next, Eases[next - 1] switch
        {
            RigEase.Smooth => u * u * (3 - 2 * u),
            RigEase.In => u * u,
            RigEase.Out => u * (2 - u),
            _ => u,
        });
    }

    internal static RigCurve? Read(AssetReader reader) => reader.ReadBoolean()
        ? new(reader.ReadArray(r => r.ReadSingle()), reader.ReadArray(r => r.ReadSingle()), reader.ReadArray(r => (RigEase)r.ReadByte()))
        : null;
}
