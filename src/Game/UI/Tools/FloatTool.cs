namespace Keepfall.Game;

/// <summary>Helpers for floats. Bounds may be given in either order.</summary>
public static class FloatTool
{
    public static float Clamp(float value, float a, float b) => Math.Clamp(value, Math.Min(a, b), Math.Max(a, b));

    public static float Clamp01(float value) => Math.Clamp(value, 0, 1);

    /// <summary>Both bounds inclusive.</summary>
    public static bool Between(float value, float a, float b) => value >= Math.Min(a, b) && value <= Math.Max(a, b);

    /// <summary>Rounds half to even; throws on overflow.</summary>
    public static int ToInt(float val) => checked((int)MathF.Round(val));

    public static bool MyEquals(float a, float b, float diff) => MathF.Abs(a - b) < diff;
}
