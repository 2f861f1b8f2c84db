namespace Keepfall.Game;

/// <summary>Mirrors the look of a projectile that doesn't turn with its flight, unless it is the left side's.</summary>
public sealed class NFActionMount_31010Arrow : UnitScript<NFArrow>
{
    public Transform scaleTrans = null!;

    protected override void Begin() => scaleTrans.LocalScale = new(unit.team?.type == TeamType.Left ? 1 : -1, 1, 1);
}
