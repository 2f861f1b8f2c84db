using System.Collections;

namespace Keepfall.Game;

/// <summary>Gives the player something to use skill 20150 on: it charges skill 60024 in full, again and again.</summary>
public sealed class ThirdBattleAIFor20150 : ScriptedAI
{
    const int Charged = 60024, GivenUp = 80021;

    /// <summary>Seconds into the fight at which it takes the charged skill.</summary>
    const int FissionTime = 7;

    /// <summary>The charged skill's cooldown in seconds, at first and from its second use on.</summary>
    const float FirstCooldown = 10, LaterCooldown = 15;

    int use60024Times;

    /// <summary>Raised a third of the way through the first charge.</summary>
    public event QelEvent? OnSecond60024Use;

    protected override void Begin()
    {
        Difficulty.HpRateForDodging = .9f;
        Include(aiMoveStrategy);
        ListenToSkills(aiRole, use =>
        {
            if (use.skillId == Charged && ++use60024Times == 2) use.skillInfo!.cd = LaterCooldown;
        });
        Every(5, () =>
        {
            if (aiRole.attackInfo?.nowCdTime < Now - .5f) AttackPlayer();
        }, static () => ShowIsOver);
        Run(UseSkill());
    }

    IEnumerator UseSkill()
    {
        while (!ShowIsOver || NFFightSync.current is not { startCountdown: >= FissionTime }) yield return null;
        if (!aiRole.FissionSkill(GivenUp, Charged, constraint: false, 0, 0)) yield break;
        var skill = aiRole.GetSkillInfo(Charged, 0)!;
        skill.cd = FirstCooldown;
        while (true)
        {
            yield return Steps(10);
            if (AISkillTool.IsCooling(skill)) continue;
            TopUpEnergy(skill.cost);
            if (use60024Times == 0) Duty.After(this, skill.maxStorageTime / 3, () => OnSecond60024Use?.Invoke());
            foreach (var step in Charge(skill, skill.maxStorageTime, () => PlayerHeart)) yield return step;
        }
    }
}
