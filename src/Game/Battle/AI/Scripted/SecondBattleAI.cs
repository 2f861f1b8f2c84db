namespace Keepfall.Game;

/// <summary>Attacks, casts its second skill now and then, and never runs from damage.</summary>
public sealed class SecondBattleAI : ScriptedAI
{
    const float SkillInterval = 13;

    float lastSkillTime;

    protected override void Begin()
    {
        Difficulty.HpRateForDodging = 1000;
        Include(aiMoveStrategy);
        Every(10, AttackPlayer, static () => FightIsOn);
        Every(10, UseSkill, static () => FightIsOn);
    }

    void UseSkill()
    {
        if (SkillAt(2) is not { } skill || !CanRelease(skill) || Now - lastSkillTime <= SkillInterval) return;
        lastSkillTime = Now;
        aiRole.Attack(skill, PlayerHeart);
    }
}
