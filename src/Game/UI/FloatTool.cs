namespace Keepfall.Game;

public static class FloatTool
{
    /// <summary>Keeps the value between two bounds, whichever of them is the larger.</summary>
    public static float Clamp(float value, float a, float b) => Math.Clamp(value, Math.Min(a, b), Math.Max(a, b));
}
