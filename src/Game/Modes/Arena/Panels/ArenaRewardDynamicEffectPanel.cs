using UserType = Keepfall.Game.ArenaMatchWidget.UserType;

namespace Keepfall.Game;

/// <summary>Confetti over the arena, which falls once the player has entered.</summary>
public sealed class ArenaRewardDynamicEffectPanel : ArenaObjElement_CheckUpdate
{
    public CanvasGroup group = null!;

    protected override bool ActiveDynamicEffect(bool active, UserType userType, UserType lastType) => StayVisible(group, active, userType, lastType);
}
