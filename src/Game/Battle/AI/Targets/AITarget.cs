using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFAIConstants;

namespace Keepfall.Game;

/// <summary>What a computer-run hero may shoot at, and where it aims.</summary>
public sealed partial class AITarget : AIPart
{
    /// <summary>Seconds for which the units of an answered or dodged skill are collected.</summary>
    public const float CollectTime = 10;

    /// <summary>Squared distance within which the hero defends itself against a unit.</summary>
    const float DefenceRange = 8 * 8;

    /// <summary>Squared distance within which a unit is too near to be shot at.</summary>
    const float PointBlank = 2 * 2;

    const string PigTag = "飞猪";

    static readonly HashSet<string?> _DangerousServantTemplateIDs = ["YP_30053", "YP_10096", "YP_50011", "YP_30067", "YP_300671", "YP_300672", "YP_50041"];
    static readonly HashSet<string?> _SpecialPigTemplateIds = ["YP_00162", "YP_00163"];

    /// <summary>Skills aim at the pig too, not only normal attacks.</summary>
    [RunTime] public bool forceAttackPig;

    /// <summary>Aims straight at the opposing hero.</summary>
    [RunTime] public bool isPlayerSheep;

    /// <summary>The projectiles and servants of the skill that is being answered, until they are well inside the hero's half.</summary>
    public CastUnits TargetUnits => field ??= new(at => at.X * Side is >= -FARAWAY_OGIGIN_MAX and <= NEAR_ORIGIN_MIN && MathF.Abs(at.Y) <= HALF_SCREEN_HEIGHT);

    /// <summary>The projectiles of the skill that is being dodged.</summary>
    public CastUnits TargetDodgeUnits => field ??= new(IsInScreen);

    /// <summary>The nearest monster of an exploration fight.</summary>
    public NFUnit? PveMonster => IsExploring && NFController.current?.newPveCreateMonster is [var nearest, ..] ? nearest : null;

    AIResponsePlayerSkills aiSkill => field ??= Get<AIResponsePlayerSkills>()!;

    /// <summary>Of the opposing servants of the dangerous templates, the one that has advanced farthest.</summary>
    NFUnit? DangerousServant
    {
        get
        {
            NFUnit? foremost = null;
            foreach (var servant in aiRole.team!.other!.servants)
                if (_DangerousServantTemplateIDs.Contains(servant.templateId) && IsAlive(servant) && !(Advance(servant) <= Advance(foremost)))
                    foremost = servant;
            return foremost;
        }
    }

    static NFUnit? Pig
    {
        get
        {
            foreach (var servant in NFFight.current!.teamM.servants)
                if (servant.tags?.HasTag(PigTag) == true && !_SpecialPigTemplateIds.Contains(servant.templateId) && IsAlive(servant)) return servant;
            return null;
        }
    }

    public static bool IsInScreen(Vector2 at) => MathF.Abs(at.X) <= 20 && MathF.Abs(at.Y) <= HALF_SCREEN_HEIGHT;

    public static bool HasPig() => Pig is not null;

    public static NFUnit? GetUnit(NFCreateUnitEvent creation) => creation.createUnit?.unit;

    /// <summary>Keeps a list of monsters in order, the nearest to the hero first.</summary>
    public static IEnumerator JudgePveMonster(List<NFUnit> monsters, NFRole role)
    {
        while (true)
        {
            var nearestFirst = monsters.OrderBy(monster => Vector2.DistanceSquared(role.AttPos.Position.XY(), HeartOf(monster))).ToArray();
            monsters.Clear();
            monsters.AddRange(nearestFirst);
            yield return Steps(10);
        }
    }

    public bool IsDangerousServantsPassOriginal() => Advance(DangerousServant) >= -AI_ATTACK_MAX_X;

    /// <summary>The aim point of a skill or a normal attack.</summary>
    public Vector2 GetUseSkillPosByAnger(bool isCommonAttack)
    {
        if ((isCommonAttack || forceAttackPig) && Pig is { } pig && CanAimAt(pig, isCommonAttack)) return HeartOf(pig);
        return !isPlayerSheep && ChooseTarget() is { } target && CanAimAt(target, isCommonAttack) ? HeartOf(target) : PlayerHeart;
    }

    /// <summary>Where a skill goes that was meant for <paramref name="defaultPos"/>.</summary>
    public Vector2 GetAttackPos(int skillID, Vector2 defaultPos)
    {
        if (DangerousServant is not null) return SkillTypeCollection.IsHold(skillID) ? GetUseSkillPosByAnger(isCommonAttack: false) : defaultPos;
        if (!SkillTypeCollection.highEnergySlowArrowSkillIDs.Contains(skillID) || TargetCastleComponent is not null || TargetUnits.First is NFServant)
            return defaultPos;
        return Get<AIPlans>() is { } plans && plans.IsPlayerExistAnotherDodgePlan() ? plans.GetSpearPos() : defaultPos;
    }

    /// <summary>The target unit to answer with a skill; the hero itself stands for its usual aim point.</summary>
    public NFUnit? GetCompeteRandomTarget(NFSkillInfo skillInfo, bool isAttack)
    {
        foreach (var unit in NFAITool.Shuffled(TargetUnits.All))
        {
            var heart = HeartOf(unit);
            if (SkillTypeCollection.IsMirror(skillInfo.id))
            {
                if (heart == ClampToMiddle(heart)) return unit;
            }
            else if (!CanAimAt(unit, isCommonAttack: false)) continue;
            else if (isAttack) return Vector2.DistanceSquared(aiRole.AttPos.Position.XY(), heart) < PointBlank ? aiRole : unit;
            else if (Vector2.DistanceSquared(HeartOf(aiRole), heart) < DefenceRange) return unit;
        }
        return null;
    }

    /// <summary>The nearest point at which a placed skill may take effect.</summary>
    public static Vector2 ClampToMiddle(Vector2 point) => Vector2.Clamp(point, new(-AI_ATTACK_MAX_X, -3), new(AI_ATTACK_MAX_X, 9.5f));

    protected override void Begin()
    {
        if (playerRole?.GetInfo() is not { } opponent) return;
        opponent.OnBaseCreateUnit += OnBaseCreateUnit;
        Duty.OnEnd(() => opponent.OnBaseCreateUnit -= OnBaseCreateUnit);
        Every(5, () =>
        {
            TargetUnits.CheckArea();
            TargetDodgeUnits.CheckArea();
        });
    }

    bool CanAimAt(NFUnit unit, bool isCommonAttack) => AISkillTool.IsAngleCorrect(HeartOf(unit), aiRole, isCommonAttack);

    /// <summary>How far beyond the middle a unit has come towards the hero.</summary>
    float? Advance(NFUnit? unit) => unit?.Transform.Position.X * Side;

    NFUnit? ChooseTarget()
    {
        const float NearlyBeaten = .3f;
        if (IsDangerousServantsPassOriginal()) return DangerousServant;
        if (playerRole?.hp / playerRole?.maxHp < NearlyBeaten) return playerRole;
        return TargetCastleComponent ?? (TargetUnits.Any ? NFAITool.DrawAny(TargetUnits.All) : PveMonster ?? playerRole);
    }

    void OnBaseCreateUnit(NFCreateUnitEvent creation)
    {
        if (GetUnit(creation) is not ((NFArrow or NFServant) and var unit)) return;
        var skillId = AISkillTool.SkillOf(unit);
        if (unit is NFArrow && aiSkill.IsDodging(skillId)) TargetDodgeUnits.Add(creation.createUnit!);
        var isOtherCast = TargetUnits.First is { } first && first.createUnitParam?.createIndex != unit.createUnitParam?.createIndex;
        if (aiSkill.IsAnswering(skillId) && !isOtherCast) TargetUnits.Add(creation.createUnit!);
    }
}
