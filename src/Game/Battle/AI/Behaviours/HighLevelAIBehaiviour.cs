/*
 * Builds the hero's list of behaviours at the first start and starts them all through Include, so
 * that they stop with this part. Common behaviours come first; in the listed fight types a random
 * draw adds more, its size set by difficulty and prestige. Later starts find the list filled and
 * reuse it, so the draw holds for as long as this component does.
 */
namespace Keepfall.Game;

/// <summary>Gives a hero its behaviours: those that all have, and abilities drawn once a fight by difficulty and the player's prestige.</summary>
public sealed class HighLevelAIBehaiviour : AIPart
{
    /// <summary>
    /// The order matters: below difficulty 4 the draw takes only the values that come before
    /// DodgeArrows.
    /// </summary>
    enum Ability
    {
        IdleJumps,
        LegendSkill,

        // From difficulty 4 on.
        DodgeArrows,
        DefendWhenHeld,
        Frenzy,
        QuickReactions,
        DefendBigSkill,
    }

    /// <summary>By difficulty: how many abilities are drawn, and the chance of idle jumps.</summary>
    static readonly (int Fewest, int Most, float MinJumpRate, float MaxJumpRate)[] levels =
        [(0, 1, 0, .2f), (0, 2, 0, .3f), (1, 3, .1f, .3f), (2, 4, .2f, .4f), (3, 5, .3f, .5f), (4, 7, .4f, .6f)];

    readonly List<SpecialBehaviour> specialBehaviours = [];

    /// <summary>In other fights a hero has only the common behaviours.</summary>
    public static bool IsValidFightType() => FightType
        is GamePara.FIGHT_TYPE_1V1 or GamePara.FIGHT_TYPE_SPECIAL_1V1 or GamePara.FIGHT_TYPE_TROPHY or GamePara.FIGHT_TYPE_UnionWar
            or GamePara.FIGHT_TYPE_SIMPLE_PVE or GamePara.fightTypeCoinChallenge;

    protected override void Begin()
    {
        if (specialBehaviours.Count == 0)
        {
            AddCommonBehaviour();
            if (IsValidFightType()) AddSpecialBehaviour(Difficulty.Lv);
        }
        // Include calls StartAI on each part, which also starts over one that is already running.
        Include(specialBehaviours);
    }

    void Add<T>(bool when = true) where T : SpecialBehaviour, new()
    {
        if (when) specialBehaviours.Add(Object.GetOrAdd<T>());
    }

    void AddCommonBehaviour()
    {
        Add<CommonAttack>();
        Add<AttackPig>();
        Add<UseBigSkill>(aiRole.lv >= GamePara.killSkillUnlockGrade);
        Add<LockTargetWhenSheep>();
        Add<SkillMirror>(aiData.LegendSkillID == SkillTypeCollection.Copier);
        // This subscription isn't tied to Duty and outlasts a restart; the check for an empty list
        // in Begin keeps it from being added twice.
        if (Difficulty.Lv > 3 && Rng.Unit <= .8f) Object.GetOrAdd<AIActiveUseSkill>().Jump += JumpWhenUseSkill;
        Add<PveDogeMonsterArrow>(IsExploring);
    }

    void AddSpecialBehaviour(int level)
    {
        var row = levels[level - 1];
        // Each full 1000 of prestige adds a draw, so 2500 adds two. The count may exceed the pool:
        // at level 3 that makes at least three draws from two abilities, and Take simply returns
        // both.
        var count = AILevelOfDifficulty.Prestige / 1000 + Rng.Range(row.Fewest, row.Most + 1);
        var drawn = NFAITool.Shuffled(Enum.GetValues<Ability>().Where(ability => level >= 4 || ability < Ability.DodgeArrows)).Take(count).ToHashSet();
        var isTop = level == AILevelOfDifficulty.MaxLevel;
        var localHero = NFController.current?.role;
        if (drawn.Contains(Ability.IdleJumps)) aiMoveStrategy.jumpRateWhenOnlyHasMainPlan = Rng.Range(row.MinJumpRate, row.MaxJumpRate);
        Add<UseLegendSkillAlways>(drawn.Contains(Ability.LegendSkill) && !Object.GetOrAdd<ComboController>().IsCombosContainLegendSkill());
        // The top level dodges without a draw, and so does the local player's own hero when the
        // computer plays it against monsters.
        Add<ForceDodgeArrows>(drawn.Contains(Ability.DodgeArrows) || isTop || IsExploring && localHero == aiRole);
        Add<DefendWhenHold>(
            drawn.Contains(Ability.DefendWhenHeld) || isTop && localHero?.skillInfos is [{ id: var legend }, ..] && SkillTypeCollection.IsHold(legend));
        Add<CrazyUseSkillWhenLowHp>(drawn.Contains(Ability.Frenzy) && level >= 5);
        Add<IncreaseReactionWhenLowHp>(drawn.Contains(Ability.QuickReactions) && level >= 5);
        Add<DefendBigSkill>(drawn.Contains(Ability.DefendBigSkill));
    }

    void JumpWhenUseSkill() => aiMoveStrategy.RestartJumpRoutine(.33f, .33f);
}
