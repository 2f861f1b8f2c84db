/*
 * Run picks one operation per execution and passes its results on through named tree values. A
 * find operation stores a live skill record under outSkillInfo; a later node names it in
 * inSkillInfo and reads or changes that same record. Other operations look the skill up on a unit
 * by id and copy number instead. Operations that change cost, level or state call Refrash
 * afterwards, while cooldown changes and renaming don't. A case whose guard fails does nothing, so
 * its output keeps the earlier value.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Finds, reads or changes a skill of a unit. Each operation uses a few of the parameters.</summary>
public sealed partial class NFA_OperationSkillInfo : NFInstantAction
{
    /// <summary>
    /// The members are numbered by position, so one inserted in the middle shifts the number of
    /// each later one.
    /// </summary>
    public enum OperationType
    {
        从单位获取指定ID的技能信息,
        从单位获取指定下标的技能信息,
        保存技能信息对象中的技能和等级,
        将保存数据设置回技能信息对象,
        替换技能信息对象的技能和等级,
        设置技能最大冷却,
        设置技能完成冷却,
        设置技能最大费用,
        从技能信息获取技能的耗费值,
        从技能信息获取技能的类型_裂变源生通用,
        从单位获取费用大于等于指定值的技能ID集合,
        从技能信息获取技能的类型_投掷法术召唤物_显示,
        获取指定技能信息中获取ID,
        设置技能额外消耗费用,
        给指定单位加载指定ID技能,
        获取指定单位指定ID技能的等级,
        从技能信息获取技能的类型_投掷法术召唤物_战斗,
        从技能信息获取技能的最大蓄力时间,
        设置技能减少冷却值,
        从单位获取指定类型的技能ID集合,
        设置指定单位指定ID技能激活状态,
        获取指定单位指定技能信息的下标,
        交换指定单位的指定技能,
        设置指定单位指定技能的裂变状态,
        根据权重随机获取指定单位技能下标,
        修改指定单位的技能名称,
    }

    /// <summary>
    /// A copy of the two values, so later changes to the skill record don't reach it.
    /// </summary>
    public sealed record SaveData(int id, int lv);

    [NFParam] public OperationType operationType;
    [NFReads<NFUnitInfo>] public string? checkUnit;

    /// <summary>A skill id, and the id to swap it with.</summary>
    [NFFormula] public string? checkID, checkID2;

    /// <summary>A position in the unit's skill list.</summary>
    [NFFormula] public string? checkIndex;

    /// <summary>Names a skill record.</summary>
    [NFParam] public string? inSkillInfo;

    /// <summary>Names a saved skill. For renaming: the new name, or a property of the node's unit with it.</summary>
    [NFParam] public string inSaveData = "";

    [NFFormula] public string? inSkillID, inSkillLV, inSkillCost;

    /// <summary>By skill quality, 0 to 4.</summary>
    [NFReads<List<float>>] public string? inWeights;

    [NFReads<List<int>>] public string? inSelectSkillIndexs, inSkillFightCategory;

    /// <summary>Whole seconds.</summary>
    [NFReads<int>] public string? inDiffSkillCD;

    /// <summary>Leave out category 3 and category 4.</summary>
    [NFParam] public bool ignoreNormalSkill, ignoreBigSkill;

    /// <summary>Searches all skills that the hero could have.</summary>
    [NFParam] public bool fromAllSkill;

    [NFParam] public bool inSkillActive, inCantMarge;

    /// <summary>Despite its name, this turns on the check that refuses to swap a sealed or banned skill.</summary>
    [NFParam] public bool noConstraint;

    /// <summary>Looks for the copy of a skill with <see cref="inSkillAddIndex"/> instead of copy 0.</summary>
    [NFParam] public bool inCheckIndex;

    [NFParam] public int inSkillAddIndex;

    /// <summary>Receive a skill record, a saved skill and a tree.</summary>
    [NFParam] public string outSkillInfo = "", outSaveData = "", outReplaceTree = "";

    [NFWrites<int>] public string? outEnergy, outSkillCategory, outSkillShowCategory, outSkillID, outSkillLV, outIndex;
    [NFWrites<List<int>>] public string? outSkillIDs, outSkillFightCategory;
    [NFWrites<float>] public string? outSkillStorage;

    /// <summary>Definitions may set them; nothing reads them.</summary>
    [NFParam] public string? checkFissionID, inReplaceTree;

    /// <summary>
    /// The copy number is 0 unless inCheckIndex is set: inSkillAddIndex = 2 alone still gives 0.
    /// </summary>
    int Slot => inCheckIndex ? inSkillAddIndex : 0;

    /// <summary>
    /// Throws when the record is missing; renaming uses GivenSkill and skips instead.
    /// </summary>
    NFSkillInfo Skill => GivenSkill ?? throw new QelException($"{inSkillInfo} holds no skill");

    NFSkillInfo? GivenSkill => (NFSkillInfo?)tree.GetObjP(inSkillInfo ?? "");

    protected override void Run(object? arg)
    {
        switch (operationType)
        {
            // When the unit has no such skill, null is stored; when the unit itself is missing,
            // the guard leaves the old value.
            case OperationType.从单位获取指定ID的技能信息 when UnitAt(checkUnit) is { } owner: tree.SetObjP(outSkillInfo, Find(owner, checkID)); break;
            // The index isn't checked: the -1 that the position lookup writes for a missing skill
            // would throw here.
            case OperationType.从单位获取指定下标的技能信息 when UnitAt(checkUnit) is { } owner: tree.SetObjP(outSkillInfo, owner.skillInfos[Whole(checkIndex)]); break;
            case OperationType.保存技能信息对象中的技能和等级: tree.SetObjP(outSaveData, new SaveData(Skill.id, Skill.skillLevel)); break;
            case OperationType.将保存数据设置回技能信息对象: Restore(Skill, (SaveData)tree.GetObjP(inSaveData)!); break;
            case OperationType.替换技能信息对象的技能和等级: Replace(Skill); break;
            // nowCdTime is the moment the cooldown ends, not the time left: at time 100 with a cd
            // of 8 it becomes 108.
            case OperationType.设置技能最大冷却: Skill.nowCdTime = QelFixedUpdateManager.time + Skill.cd; break;
            // An end one second in the past counts as finished.
            case OperationType.设置技能完成冷却: Skill.nowCdTime = QelFixedUpdateManager.time - 1; break;
            // Moves the end earlier: 108 less 3 gives 105.
            case OperationType.设置技能减少冷却值: Skill.nowCdTime -= Read<int>(inDiffSkillCD); break;
            case OperationType.设置技能最大费用:
                Skill.cost = Whole(inSkillCost);
                Skill.Refrash();
                break;
            case OperationType.设置技能额外消耗费用:
                // Adds up with each run, whereas the cost above is overwritten.
                Skill.otherCost += Whole(inSkillCost);
                Skill.Refrash();
                break;
            case OperationType.从技能信息获取技能的耗费值: Write(outEnergy, CostOf(Skill)); break;
            case OperationType.从技能信息获取技能的类型_裂变源生通用 when RowOf(Skill.id) is { } row: Write(outSkillCategory, row.GetVal("category", -1)); break;
            case OperationType.从技能信息获取技能的类型_投掷法术召唤物_显示 when RowOf(Skill.id) is { } row: Write(outSkillShowCategory, row.GetVal("showcategory", -1)); break;
            case OperationType.从技能信息获取技能的类型_投掷法术召唤物_战斗 when RowOf(Skill.id) is { } row: Write(outSkillFightCategory, FightCategories(row)); break;
            case OperationType.获取指定技能信息中获取ID: Write(outSkillID, Skill.id); break;
            // Yields 1 unless checkID evaluates to the id of the given record.
            case OperationType.从技能信息获取技能的最大蓄力时间: Write(outSkillStorage, Whole(checkID) == Skill.id ? Skill.maxStorageTime : 1); break;
            case OperationType.从单位获取费用大于等于指定值的技能ID集合: Write(outSkillIDs, IdsCosting(Whole(inSkillCost))); break;
            case OperationType.从单位获取指定类型的技能ID集合: Write(outSkillIDs, IdsOfFightCategories(Read<List<int>>(inSkillFightCategory) ?? [])); break;
            case OperationType.给指定单位加载指定ID技能: UnitAt(checkUnit)?.AddLoadSkill(Whole(inSkillID), Whole(inSkillLV), Slot); break;
            // Searches by inSkillID, where the other lookups on a unit use checkID.
            case OperationType.获取指定单位指定ID技能的等级 when Find(UnitAt(checkUnit), inSkillID) is { } skill: Write(outSkillLV, skill.skillLevel); break;
            // Skips the refresh when the skill already has the wanted state.
            case OperationType.设置指定单位指定ID技能激活状态 when CheckedSkill() is { } skill && skill.isActive != inSkillActive:
                skill.isActive = inSkillActive;
                skill.Refrash();
                break;
            case OperationType.设置指定单位指定技能的裂变状态 when CheckedSkill() is { } skill:
                skill.banMarge = inCantMarge;
                skill.Refrash();
                break;
            // Writes -1 when the unit lacks the skill.
            case OperationType.获取指定单位指定技能信息的下标 when StandingUnitAt(checkUnit) is { } owner: Write(outIndex, PositionIn(owner)); break;
            case OperationType.交换指定单位的指定技能 when StandingUnitAt(checkUnit) is { } owner: Swap(owner); break;
            // Writes 0 without a standing unit, which is also a valid position.
            case OperationType.根据权重随机获取指定单位技能下标: Write(outIndex, StandingUnitAt(checkUnit) is { } chooser ? DrawPosition(chooser) : 0); break;
            // inSaveData is tried as a property name first; if that yields null, its own text
            // becomes the name.
            case OperationType.修改指定单位的技能名称: GivenSkill?.name = unit.GetDefP(inSaveData, inSaveData) ?? ""; break;
        }
    }

    /// <summary>
    /// Null for an id without configuration; the category operations then write nothing.
    /// </summary>
    static Hashtable? RowOf(int skillId) => GamePara.GetSkillConfig(skillId, canNull: true);

    /// <summary>
    /// Cuts off the fraction towards zero, so 2.9 gives 2.
    /// </summary>
    int Whole(string? formula) => (int)Evaluate(formula);

    /// <summary>
    /// Without inSkillID, or with the record's own id, this is the record's current cost, including
    /// a changed one but not otherCost. Another id gets its configured cost.
    /// </summary>
    int CostOf(NFSkillInfo skill) => inSkillID.IsNullOrEmpty() || Whole(inSkillID) == skill.id ? skill.cost : RowOf(Whole(inSkillID)).GetVal("cost", 0);

    void Replace(NFSkillInfo skill)
    {
        // The new id and level must be in place before SkillMyStart starts the skill from this
        // record.
        skill.ReplaceSkill(Whole(inSkillID), Whole(inSkillLV));
        Write(outReplaceTree, skill.unit.SkillMyStart(skill, createNew: true));
        skill.Refrash();
    }

    static void Restore(NFSkillInfo skill, SaveData saved)
    {
        // Must be read first, because ReplaceSkill overwrites the id and the cleanup below needs
        // the old one.
        var replaced = skill.id;
        skill.ReplaceSkill(saved.id, saved.lv);
        skill.unit.SkillMyStart(skill, createNew: false);
        skill.Refrash();
        // With the same id, that tree is the one that was just put back.
        if (replaced != saved.id) skill.unit.RemoveSkill(replaced, skill.skillAddIndex);
    }

    void Swap(NFUnit owner)
    {
        // Taken before the swap, after which checkID may no longer lead to the same place.
        var position = PositionIn(owner);
        // Both ids are looked up with the same copy number.
        owner.FissionSkill(Whole(checkID), Whole(checkID2), !noConstraint, Slot, Slot);
        // Listeners are told only on the client that the unit belongs to.
        if (owner.IsMyClient()) NFController.current?.OnSkillInfoChanged?.Invoke(position);
    }
}
