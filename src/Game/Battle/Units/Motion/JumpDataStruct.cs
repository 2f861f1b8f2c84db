using System.Numerics;

namespace Keepfall.Game;

/// <summary>The vertical speed over the course of a constant-speed jump: a quick rise, a long hover, a quick fall.</summary>
public static class JumpDataStruct
{
    const float SecondsPerSample = .033f;
    const float SamplesPerUnit = 120;

    static readonly float[] samples =
    [
        576.97f, 1285.45f, 1808.48f, 2133.33f, 1787.99f, 1287.88f, 987.88f, 639.39f, 557.58f, 357.58f,
        354.55f, 163.64f, 151.52f, 154.55f, 50, 20, 0, -3.03f, -160.61f, -157.58f,
        -327.27f, -363.64f, -518.18f, -630.6f, -924.24f, -1203.03f, -1678.79f, -2333.33f, -2621.21f, -2621.21f,
    ];

    /// <summary>The speed in world units a second, <paramref name="nowTime"/> seconds after take-off. Past the table's end the last speed holds.</summary>
    public static Vector3 GetSpeed(float nowTime)
    {
        if (nowTime < 0) return default;
        var at = nowTime / SecondsPerSample;
        var index = (int)MathF.Min(at, samples.Length - 2);
        return new(0, VectorMaths.Lerp(samples[index], samples[index + 1], at - index) / SamplesPerUnit, 0);
    }
}
