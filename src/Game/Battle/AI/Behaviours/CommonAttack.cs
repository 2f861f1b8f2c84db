/*
 * Polls every five fixed steps once players may act, and asks for an aim point only when the
 * attack isn't cooling.
 */
namespace Keepfall.Game;

/// <summary>Keeps the normal attack going.</summary>
public sealed class CommonAttack : SpecialBehaviour
{
    protected override void Begin() => Every(5, Attack, static () => FightIsOn);

    void Attack()
    {
        if (aiRole.attackInfo is { } attack && !AISkillTool.IsCooling(attack)) NormalAttack(aiTarget.GetUseSkillPosByAnger(isCommonAttack: true));
    }
}
