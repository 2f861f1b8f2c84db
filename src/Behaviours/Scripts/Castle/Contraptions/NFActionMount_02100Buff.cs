namespace Keepfall.Game;

/// <summary>The frost on an arrow that has passed the frost basin: it tints the arrow blue and lists whom it touches.</summary>
public sealed class NFActionMount_02100Buff : NFActionMount_UniversalArrowAddBuff
{
    public NFActionMount_02100Buff() => backColor = new(0, 0, .5f, .5f);
}
