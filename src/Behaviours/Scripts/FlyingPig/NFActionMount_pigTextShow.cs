namespace Keepfall.Game;

/// <summary>Plays the effect tagged "end": when the pig dies, and when its buff begins.</summary>
public sealed class NFActionMount_pigTextShow : UnitScript
{
    protected override void Begin()
    {
        if (unit is NFBuff) PlayEffect();
    }

    protected override void Die(NFDestroyEvent? e)
    {
        if (unit is NFServant) PlayEffect();
    }

    void PlayEffect()
    {
        if (EffectNamed("end") is not { Length: > 0 } effect) return;
        var facing = Angles.FromEuler(new(0, ViewDepth.Mirrored ? 180 : 0, 0));
        EffectManager.current?.CreateEffectNoRet(effect, unit.heart!.Position, facing, NFFight.current?.Transform);
    }
}
