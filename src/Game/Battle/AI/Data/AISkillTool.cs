using System.Numerics;
using static Keepfall.Game.NFAIConstants;
using static Keepfall.Game.NFStorageStateEvent;

namespace Keepfall.Game;

/// <summary>Skill queries for the computer player: a skill's kind, whether it can be cast, where it may aim.</summary>
public static partial class AISkillTool
{
    /// <summary>Values of a skill's "strategytype".</summary>
    public const int DAMAGE = 1, DEFEND = 2, ASSIST = 3;

    /// <summary>Values of a skill's "childtype".</summary>
    public const int SINGLE = 1, MULTIPLE = 2, RANGE = 3, MAGIC = 4, CONJURE = 5;

    /// <summary>Degrees from straight ahead; skills aim less steeply downward.</summary>
    const float MaxAngle = 60, MaxSkillAngleDown = 24;

    public static int SideOf(NFUnit unit) => unit.team?.type == TeamType.Right ? 1 : -1;

    public static int GetParentType(int skillId) => Column(skillId, "strategytype");

    public static int GetChildType(int skillId) => Column(skillId, "childtype");

    /// <summary>The shape of the skill's aim preview, which tells how its projectiles fly.</summary>
    public static int GetAssistType(int skillId) => Column(skillId, "assisttype");

    public static int GetWeight(int skillId) => Column(skillId, "weight");

    public static bool IsDamage(int skillId) => GetParentType(skillId) == DAMAGE;

    public static bool IsStorageSkill(int skillID) => SkillTypeCollection.storageSkillIDs.Contains(skillID);

    /// <summary>Empty for a skill without a classification.</summary>
    public static int[] GetClassify(int skillId)
    {
        var codes = ZMethodTool.Split(GamePara.GetSkillConfig(skillId, canNull: true).GetVal("classify", ""), '|', 0);
        return codes.Contains(0) ? [] : codes;
    }

    public static bool IsClassified(int skillId, params int[] codes) => !codes.Except(GetClassify(skillId)).Any();

    public static bool IsCooling(NFSkillInfo skill) => skill.nowCdTime >= QelFixedUpdateManager.time;

    public static float GetLeftCD(NFSkillInfo skill) => MathF.Max(0, skill.nowCdTime - QelFixedUpdateManager.time);

    /// <summary>Checks energy and cooldown; for the ultimate, anger.</summary>
    public static bool CanReleaseSkill(NFSkillInfo skill, NFRole role) =>
        skill.id != 0 && (skill.id == role.bigSkillId ? role.anger >= GamePara.needAnger : role.energy >= skill.cost && !IsCooling(skill));

    public static bool CanReleaseAllSkills(List<NFSkillInfo> skills, NFRole role)
    {
        var budget = role.energy;
        foreach (var skill in skills)
            if ((budget -= skill.cost) < 0 || GetLeftCD(skill) > 0) return false;
        return true;
    }

    /// <summary>The skill is barred, or its slot is sealed.</summary>
    public static bool IsSkillBan(NFSkillInfo skill, NFRole role) =>
        skill.banMarge || role.GetStatusP<string>(NFUnit.StatusType.SEALSKILL) is { Length: > 0 } seals && seals.Contains($"{role.GetSkillInfoIndex(skill)}");

    /// <summary>The first that can be cast now, else the one that is ready soonest.</summary>
    public static NFSkillInfo? GetRightSkillInfo(List<NFSkillInfo> skills, NFRole role) =>
        skills.Find(skill => CanReleaseSkill(skill, role)) ?? skills.MinBy(GetLeftCD);

    /// <summary>Whether the hero can aim at a point.</summary>
    public static bool IsAngleCorrect(Vector2 target, NFRole role, bool isCommonAttack)
    {
        var (from, side) = (role.AttPos.Position.XY(), SideOf(role));
        var tooNear = side > 0 ? target.X >= from.X - 1 : target.X <= from.X - 1;
        if (!isCommonAttack && (target.X * side > AI_ATTACK_MAX_X || tooNear)) return false;
        var way = target - from;
        var angle = float.RadiansToDegrees(MathF.Atan2(MathF.Abs(way.Y), -side * way.X));
        return angle <= (way.Y >= 0 || isCommonAttack ? MaxAngle : MaxSkillAngleDown);
    }

    /// <summary>Casts a skill unless the hero's state or stance forbids it. The hero then applies its own rules.</summary>
    public static void AIAttack(NFSkillInfo skill, Vector2 targetPos, NFRole role, AITarget aiTarget)
    {
        if (role.CantSkillState || role.IsStoraging || skill.id == role.bigSkillId && role.CantBigSkillState) return;
        if (AISkillReleaseCondition.CanSkillRelease(skill.id, role)) role.Attack(skill, aiTarget.GetAttackPos(skill.id, targetPos));
    }

    public static void BeginStorage(NFSkillInfo skill, NFRole role) => SendStorage(skill, role, StorageStateType.Begin, 0);

    public static void CancelStorage(NFSkillInfo skill, NFRole role) => SendStorage(skill, role, StorageStateType.Cancel, 0);

    public static void EndStorage(NFSkillInfo skill, float storageTime, Vector2 targetPos, NFRole role)
    {
        SendStorage(skill, role, StorageStateType.End, storageTime);
        role.Attack(skill, targetPos, storage: storageTime);
    }

    static void SendStorage(NFSkillInfo skill, NFRole role, StorageStateType state, float storageTime)
    {
        role.IsStoraging = state == StorageStateType.Begin;
        NFStorage.current?.StorageEvent(Create(role.GetInfo(), state, skill.maxStorageTime, storageTime, skill.id));
    }

    static int Column(int skillId, string column) => GamePara.GetSkillConfig(skillId, canNull: true).GetVal(column, 0);
}
