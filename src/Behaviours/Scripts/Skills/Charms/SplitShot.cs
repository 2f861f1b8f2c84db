namespace Keepfall.Game;

/// <summary>A copy that a buff made of its projectile. It flies as fast and in the same arc; its target is its start plus its velocity.</summary>
public sealed class SplitShot : UnitScript<NFArrow>
{
    protected override void Begin()
    {
        if (unit.creater is not NFBuffInfo { addToUnit.unit: NFArrow { trans: { } flight } original }) return;
        var velocity = (unit.targetPos - Transform.Position).XY();
        unit.SetP("speedrate", original.GetP<float>("speedrate", noSec: true));
        unit.trans!.SetGravity(flight.Gravity);
        unit.trans.SetUseGravity(flight.useGravity);
        unit.trans.SetSpeed(velocity.X, velocity.Y);
    }
}
