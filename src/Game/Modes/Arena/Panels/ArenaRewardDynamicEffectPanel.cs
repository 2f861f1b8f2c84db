/*
 * Ties particles to the group's fade. When the panel fades in they stay off until the fade is
 * done, and without a fade they start at once; on hiding they are stopped and play at double
 * speed.
 */
using UserType = Keepfall.Game.ArenaMatchWidget.UserType;

namespace Keepfall.Game;

/// <summary>Confetti over the arena, which falls once the player has entered.</summary>
public sealed class ArenaRewardDynamicEffectPanel : ArenaObjElement_CheckUpdate
{
    public CanvasGroup group = null!;
    public Particles backEffect = null!;

    protected override bool ActiveDynamicEffect(bool active, UserType userType, UserType lastType)
    {
        var isStill = StayVisible(group, active, userType, lastType, () => backEffect.Object.Active = true);
        backEffect.PlaySpeed = active ? 1 : 2;
        if (active) backEffect.Object.Active = isStill;
        else backEffect.Stop();
        return isStill;
    }
}
