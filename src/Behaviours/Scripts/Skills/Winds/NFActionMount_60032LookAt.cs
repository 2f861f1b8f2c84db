namespace Keepfall.Game;

/// <summary>Turns its object over for a unit that isn't on the left side.</summary>
public sealed class NFActionMount_60032LookAt : UnitScript
{
    protected override void Begin() => Transform.LocalAngles = new(unit.team?.type == TeamType.Left ? 0 : 180, 0, 0);
}
