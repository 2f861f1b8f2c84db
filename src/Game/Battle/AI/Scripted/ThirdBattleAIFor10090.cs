/*
 * Plays a lesson in two phases. Until a fission brings in the second volley, UseSkills casts the
 * first one alone, and only once. From then on it fires both as a combo whenever neither is
 * cooling and the hero stands on the ground. OnArrowStart collects the projectiles from the first
 * combo on, so the lone volley isn't among them.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Gives the player something to use skill 10090 on: one volley, and after a fission two volleys in a row, again and again.</summary>
public sealed class ThirdBattleAIFor10090 : ScriptedAI
{
    const int FirstVolley = 20010, SecondVolley = 20011, GivenUp = 20050;

    /// <summary>
    /// Destroyed shots may stay here until the next one is added, so arrows filters them out.
    /// </summary>
    readonly List<NFUnitInfo> shots = [];
    NFSkillInfo? secondSkillInfo;
    bool isStartCalculateArrows, isUseFirst;

    /// <summary>Raised halfway between the two volleys.</summary>
    public event QelEvent? OnComboUse;

    /// <summary>The second volley has been fired.</summary>
    [RunTime] public bool isRelease20011 { get; private set; }

    /// <summary>The projectiles of the combos that still fly.</summary>
    public IEnumerable<NFArrow> arrows => shots.Where(static shot => !shot.destroyed).Select(static shot => shot.unit).OfType<NFArrow>();

    public void StopIdleMove()
    {
        aiMoveStrategy.StopIdleMove();
        aiRole.Move(0);
    }

    protected override void Begin()
    {
        Include(aiMoveStrategy);
        // The flag follows the cast itself and not the call of Attack, so a refused first volley
        // is tried again.
        ListenToSkills(aiRole, use => isUseFirst |= use.skillId == FirstVolley);
        ListenToStarts(NFArrowManager.current, OnArrowStart);
        Every(5, AttackPlayer, static () => ShowIsOver);
        Every(10, Fission);
        if (SkillAt(1) is { } first) Run(UseSkills(first));
    }

    void Fission()
    {
        // FissionSkill stands last because it does the swap. A refusal leaves secondSkillInfo
        // null, so the next round tries again; after a success it stays set and no further swap is
        // made.
        if (secondSkillInfo is null && aiRole.fissionEnergy >= GamePara.fissionEnergy && aiRole.FissionSkill(GivenUp, SecondVolley, constraint: false, 0, 0))
            secondSkillInfo = aiRole.GetSkillInfo(SecondVolley, 0);
    }

    IEnumerator UseSkills(NFSkillInfo first)
    {
        while (!ShowIsOver) yield return null;
        yield return Steps(Rng.Range(30, 80));
        while (true)
        {
            if (secondSkillInfo is { } second && !AISkillTool.IsCooling(second) && !AISkillTool.IsCooling(first) && IsGrounded)
            {
                // Covers both costs at once: with costs of 3 and 4 the hero has at least 7, and
                // more if it had more before.
                TopUpEnergy(first.cost + second.cost);
                // Must be set before the first volley, or OnArrowStart would ignore its
                // projectiles.
                isStartCalculateArrows = true;
                aiRole.Attack(first, PlayerHeart);
                yield return Steps(10);
                OnComboUse?.Invoke();
                yield return Steps(10);
                aiRole.Attack(second, PlayerHeart);
            }
            if (secondSkillInfo is null && !isUseFirst && CanRelease(first)) aiRole.Attack(first, PlayerHeart);
            yield return Steps(10);
        }
    }

    void OnArrowStart(NFArrow arrow)
    {
        if (!isStartCalculateArrows || arrow.team != aiRole.team || AISkillTool.SkillOf(arrow) is not ((FirstVolley or SecondVolley) and var skill)) return;
        shots.RemoveAll(static shot => shot.destroyed);
        shots.Add(arrow.GetInfo()!);
        isRelease20011 |= skill == SecondVolley;
    }
}
