using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A unit's skills, each with a tree of its own. The same skill can be added twice, under different indexes.</summary>
public partial class NFUnit
{
    /// <summary>The category of skills that cost anger.</summary>
    public const int AngerCategory = 3;

    /// <summary>The value of a tree that several skills share: the area with the skill's number.</summary>
    const string OwnArea = "区域";

    /// <summary>In the order of their slots.</summary>
    public readonly List<NFSkillInfo> skillInfos = [];

    /// <summary>Levels of single skills; the others have the unit's.</summary>
    public readonly Dictionary<(int SkillId, int Index), int> skillLevels = [];

    public readonly Dictionary<(int SkillId, int Index), NFActionTree> skillTrees = [];

    /// <summary>All skills added and not removed, also those without a tree.</summary>
    readonly HashSet<(int SkillId, int Index)> loaded = [];

    /// <summary>The longest that <see cref="actionTrees"/> has been with skills.</summary>
    int mostTrees;

    /// <summary>Grows with the energy spent; a skill of the anger category uses it up.</summary>
    [RunTime] public float anger;

    Cooling? cooling;
    float _publicCooling;

    /// <summary>Raised when the unit uses a skill.</summary>
    public event QelEvent<NFUseSkillEvent>? OnUseSkill;

    /// <summary>Raised when a skill's tree starts to carry out a use.</summary>
    public event QelEvent<NFSkillStartEvent>? OnTreeSkillStart;

    /// <summary>Global cooldown: seconds until any skill can be used again.</summary>
    [RunTime]
    public float publicCooling
    {
        get => _publicCooling;
        set
        {
            _publicCooling = value;
            if (value > 0) (cooling ??= new(this)).Start(this);
        }
    }

    /// <summary>What <see cref="publicCooling"/> began at, for the HUD's cooldown shade.</summary>
    [RunTime] public float publicCoolingMax;

    protected QelEvent<NFUseSkillEvent>? UseSkillHandlers => OnUseSkill;

    public void RaiseUseSkill(NFUseSkillEvent use) => OnUseSkill?.Invoke(use);

    public void RaiseTreeSkillStart(NFUseSkillEvent use, NFActionTree tree) =>
        OnTreeSkillStart?.Invoke(NFSkillStartEvent.Create(this, use.skillId.ToString(), use.skillAddIndex, tree));

    /// <summary>Replaces the unit's skills.</summary>
    public virtual void LoadSkills(IEnumerable<int> skillIds)
    {
        skillInfos.Clear();
        foreach (var id in skillIds) SkillMyStart(NFSkillInfo.Create(id, this, 0, skillLevels.GetValueOrDefault((id, 0), unitLevel), 0), createNew: false);
    }

    /// <summary>Adds one skill unless it is there already.</summary>
    public virtual void AddLoadSkill(int skillID, int skillLevel, int skillIndex)
    {
        if (loaded.Contains((skillID, skillIndex))) return;
        SkillMyStart(NFSkillInfo.Create(skillID, this, 0, skillLevel, skillIndex), createNew: false);
    }

    /// <summary>Adds a skill and starts its tree. Returns null when the skill has no tree or it is disabled.</summary>
    /// <param name="createNew">Starts a new tree even if one is running.</param>
    public NFActionTree? SkillMyStart(NFSkillInfo skillInfo, bool createNew)
    {
        var key = (skillInfo.id, skillInfo.skillAddIndex);
        loaded.Add(key);
        if (!skillInfos.Contains(skillInfo)) skillInfos.Add(skillInfo);
        if (!createNew && skillInfo.treeInfo is null or { dontUse: true }) return null;
        if (createNew || !skillTrees.TryGetValue(key, out skillInfo.tree)) skillTrees[key] = StartTree(skillInfo);
        else skillInfo.LvUpTree();
        return skillInfo.tree;
    }

    /// <summary>Swaps the slots of two skills; false when it can't.</summary>
    /// <param name="constraint">Swaps even if the skill has <c>banMarge</c> or its slot is sealed.</param>
    public virtual bool FissionSkill(int fromID, int toID, bool constraint, int skillIndex_from, int skillIndex_to)
    {
        if (GetSkillInfo(fromID, skillIndex_from) is not { } from || GetSkillInfo(toID, skillIndex_to) is not { } to) return false;
        var (at, target) = (GetSkillInfoIndex(from), GetSkillInfoIndex(to));
        if (!constraint && (from.banMarge || GetStatusP<string>(StatusType.SEALSKILL).Contains(at.ToString()))) return false;
        (skillInfos[at], skillInfos[target]) = (to, from);
        return true;
    }

    /// <summary>Ends a skill's tree. The skill keeps its slot.</summary>
    public void RemoveSkill(int skillID, int skillIndex)
    {
        loaded.Remove((skillID, skillIndex));
        if (skillTrees.Remove((skillID, skillIndex), out var tree)) RemoveTree(tree);
    }

    /// <summary>Whether a skill's tree had this index, now or earlier.</summary>
    public bool HadSkillTree(int index) => index >= 0 && index < mostTrees;

    public void RemoveTree(NFActionTree removeTree)
    {
        if (!actionTrees.Contains(removeTree)) return;
        removeTree.MyStop();
        actionTrees.Remove(removeTree);
    }

    /// <summary>The skill of that id and index, else the first one of that id.</summary>
    public virtual NFSkillInfo? GetSkillInfo(int skillID, int skillIndex)
    {
        var first = skillInfos.FindIndex(skill => skill.id == skillID);
        if (first < 0) return null;
        var later = skillInfos.FindIndex(first + 1, skill => skill.id == skillID && skill.skillAddIndex == skillIndex);
        return skillInfos[later < 0 ? first : later];
    }

    public int GetSkillInfoIndex(NFSkillInfo skillInfo) => skillInfos.IndexOf(skillInfo);

    /// <summary>Uses a skill if it is ready and the unit can pay for it.</summary>
    /// <param name="autoSkill">The player didn't aim it.</param>
    /// <param name="storage">Seconds that the skill was charged.</param>
    public virtual void Attack(NFSkillInfo skillInfo, Vector2 target, bool autoSkill = false, float storage = 0, Hashtable? data = null)
    {
        var big = skillInfo.category == AngerCategory;
        if (publicCooling > 0 || skillInfo.nowCdTime >= QelFixedUpdateManager.time || energy < skillInfo.cost || big && anger < GamePara.needAnger) return;
        skillInfo.nowCdTime = QelFixedUpdateManager.time + skillInfo.cd;
        energy -= skillInfo.cost;
        anger = big ? 0 : anger + skillInfo.cost;
        if (OnUseSkill is null) return;
        OnUseSkill(NFUseSkillEvent.Create(this, AttPos.Position.XY(), target, skillInfo, skillInfo.skillLevel, autoSkill, storage, null));
        publicCooling = skillInfo.publiccooling;
    }

    /// <summary>Uses a skill whatever it costs, and without waiting for it.</summary>
    public void UseSkillAtOnce(NFSkillInfo skill, Vector2 target, float storage = 0)
    {
        skill.nowCdTime = QelFixedUpdateManager.time - .5f;
        energy += skill.cost + skill.otherCost;
        anger += GamePara.needAnger;
        publicCooling = 0;
        Attack(skill, target, autoSkill: true, storage);
    }

    NFActionTree StartTree(NFSkillInfo skill)
    {
        var tree = skill.tree = NFActionTree.Create(this, skill.treeInfo!, null);
        actionTrees.Add(tree);
        mostTrees = Math.Max(mostTrees, actionTrees.Count);
        tree.MyStart();
        if (tree.HasCollecter(OwnArea)) tree.SetP(OwnArea, $"Range_{skill.id}");
        skill.LvUpTree();
        return tree;
    }

    void ClearSkills()
    {
        skillInfos.Clear();
        skillLevels.Clear();
        skillTrees.Clear();
        loaded.Clear();
        mostTrees = 0;
        publicCooling = 0;
    }

    /// <summary>Counts down <see cref="publicCooling"/>.</summary>
    sealed class Cooling(NFUnit unit) : LastingRoutine
    {
        public override bool MoveNext() => (unit._publicCooling -= QelFixedUpdateManager.deltaTime) > 0;

        public override long SpareTurns(float step) => 0;
    }
}
