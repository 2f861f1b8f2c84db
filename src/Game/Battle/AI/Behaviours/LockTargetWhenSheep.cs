namespace Keepfall.Game;

/// <summary>While the opponent is a sheep, the hero doesn't hesitate and aims straight at it.</summary>
public sealed class LockTargetWhenSheep : SpecialBehaviour
{
    protected override void Begin() => Every(12, () =>
    {
        aiTarget.isPlayerSheep = playerRole?.GetStatusP<bool>(NFUnit.StatusType.CHANGESHEEP) == true;
        Difficulty.openZeroDelay = aiTarget.isPlayerSheep || aiTarget.forceAttackPig;
    });
}
