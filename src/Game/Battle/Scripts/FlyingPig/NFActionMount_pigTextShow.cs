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
        var mirrored = NFFight.current?.currentTeam is { type: not TeamType.Left };
        EffectManager.current?.CreateEffectNoRet(effect, unit.heart!.Position, Angles.FromEuler(new(0, mirrored ? 180 : 0, 0)), NFFight.current?.Transform);
    }
}
