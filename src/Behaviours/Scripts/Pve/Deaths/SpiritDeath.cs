using System.Numerics;

namespace Keepfall.Game;

/// <summary>A death animation that an effect goes with.</summary>
public abstract class SpiritDeath(string effect, float height) : NFActionMount_PlayAnim
{
    protected void ShowFarewell() =>
        EffectManager.current?.CreateEffect(effect, unit.Transform.Position.AddY(height), Quaternion.Identity)?.MyStart();
}
