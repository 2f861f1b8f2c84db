namespace Keepfall.Game;

/// <summary>Combat power and what it is made of. A share that can't be worked out counts 1.</summary>
public sealed record PowerInfoData(int skill = 1, int hero = 1, int castle = 1, int parts = 1)
{
    public int all => skill + hero + castle + parts;
}
