namespace Keepfall.Game;

/// <summary>Pushes the unit to the right a while after its start.</summary>
public sealed class NFActionMount_GetForceChangeDic : UnitScript
{
    const float Delay = 10, Speed = 10;

    protected override void Begin() => After(Delay, () => unit.trans?.AddImpulse(Speed * unit.GetDefP("mass", 1f, noSec: true), 0));
}
