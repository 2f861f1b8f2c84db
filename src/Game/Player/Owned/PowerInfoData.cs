namespace Keepfall.Game;

/// <summary>Combat power and its parts. A part that can't be calculated counts as 1.</summary>
public sealed record PowerInfoData(int skill = 1, int hero = 1, int castle = 1, int parts = 1)
{
    public int all => skill + hero + castle + parts;
}
