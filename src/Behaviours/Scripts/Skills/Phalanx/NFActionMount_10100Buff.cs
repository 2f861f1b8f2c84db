namespace Keepfall.Game;

/// <summary>The light blue mark on an arrow that has passed the phalanx.</summary>
public sealed class NFActionMount_10100Buff : NFActionMount_UniversalArrowAddBuff
{
    public NFActionMount_10100Buff() => backColor = new(.5f, .5f, 1, 1);
}
