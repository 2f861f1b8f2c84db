namespace Keepfall.Game;

/// <summary>While the flying pig is there, the hero doesn't hesitate and aims its skills at it.</summary>
public sealed class AttackPig : SpecialBehaviour
{
    protected override void Begin() => Every(10, () =>
    {
        aiTarget.forceAttackPig = AITarget.HasPig();
        Difficulty.openZeroDelay = aiTarget.forceAttackPig || aiTarget.isPlayerSheep;
    });
}
