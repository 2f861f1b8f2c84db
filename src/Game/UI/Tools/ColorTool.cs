/*
 * Each method returns a changed copy and leaves its argument alone, so callers must use the
 * result; channels aren't clamped here.
 */
namespace Keepfall.Game;

/// <summary>Copies of a colour with one channel replaced.</summary>
public static class ColorTool
{
    public static Color SetR(this Color color, float r) => color with { R = r };
    public static Color SetG(this Color color, float g) => color with { G = g };
    public static Color SetB(this Color color, float b) => color with { B = b };
    public static Color SetA(this Color color, float a) => color with { A = a };
}
