using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The trainer of the training levels: it attacks, and casts the level's skills in their order at no cost.</summary>
public sealed class ChallengeAI : ScriptedAI
{
    /// <summary>The level's skills, from the first button on.</summary>
    readonly List<NFSkillInfo> trainingSkills = [];

    bool isStarted;

    protected override int Level => AILevelOfDifficulty.MinLevel;

    /// <summary>An opening scene calls it at its end.</summary>
    public void StartAttackAndSkill()
    {
        if (isStarted) return;
        isStarted = true;
        Every(5, () => NormalAttack(GetTargetPos()), static () => FightIsOn);
        if (trainingSkills.Count > 0) Run(Skill());
    }

    protected override void OnWake()
    {
        FissionWhenStart();
        base.OnWake();
    }

    protected override void Begin()
    {
        Include(aiMoveStrategy);
        var startsNow = isStarted || NoviceInChallenge.Current is null;
        isStarted = false;
        if (startsNow) StartAttackAndSkill();
    }

    /// <summary>Puts the level's skills on the buttons. The list's first entry is the legend slot, which stays as it is.</summary>
    void FissionWhenStart()
    {
        var ids = ZMethodTool.Split(aiRole.formation.original_skills, ',', 0);
        for (var slot = 1; slot < Math.Min(ids.Length, AIData.PanelSize) && SkillAt(slot) is { } there; slot++)
        {
            if (there.id != ids[slot]) aiRole.FissionSkill(there.id, ids[slot], constraint: false, 0, 0);
            aiRole.skillInfos[slot].cost = 0;
            trainingSkills.Add(aiRole.skillInfos[slot]);
        }
    }

    Vector2 GetTargetPos() => NoviceInChallenge.Current?.aiAttackTarget.Live() is { } target ? HeartOf(target) : PlayerHeart;

    /// <summary>The first skill sets the pace; each later one follows half the cooldown of the one before, ready or not.</summary>
    IEnumerator Skill()
    {
        while (true)
        {
            while (!FightIsOn || !CanRelease(trainingSkills[0])) yield return null;
            foreach (var (index, skill) in trainingSkills.Index())
            {
                if (index > 0)
                {
                    foreach (var step in Pause(trainingSkills[index - 1].cd / 2)) yield return step;
                    skill.nowCdTime = 0;
                }
                if (!AISkillTool.IsStorageSkill(skill.id)) aiRole.Attack(skill, GetTargetPos());
                else
                    foreach (var step in Charge(skill, skill.maxStorageTime, GetTargetPos)) yield return step;
            }
            yield return null;
        }
    }
}
