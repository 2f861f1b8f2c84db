using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The skills that a unit has. Each runs a tree of its own.</summary>
public partial class NFUnit
{
    /// <summary>In the order of their slots.</summary>
    public readonly List<NFSkillInfo> skillInfos = [];

    /// <summary>Levels of single skills by id and index; the others have the unit's.</summary>
    public readonly Dictionary<int, Dictionary<int, int>> skillLevels = [];

    public readonly Dictionary<int, Dictionary<int, NFSkillInfo>> idToSkillInfoDic = [];
    public readonly Dictionary<int, Dictionary<int, NFActionTree>> skillTrees = [];

    /// <summary>Seconds until it can use any skill again.</summary>
    [RunTime] public float publicCooling;

    /// <summary>What big skills need.</summary>
    [RunTime] public float anger;

    [RunTime] public QelRoutine? publicCoolingTask;

    /// <summary>It uses a skill.</summary>
    public event QelEvent<NFUseSkillEvent>? OnUseSkill;

    /// <summary>The skill of that id in that slot, else the first one of that id.</summary>
    public virtual NFSkillInfo? GetSkillInfo(int skillID, int skillIndex) =>
        skillInfos.Find(skill => skill.id == skillID && skill.skillAddIndex == skillIndex) ?? skillInfos.Find(skill => skill.id == skillID);

    public int GetSkillInfoIndex(NFSkillInfo skillInfo) => skillInfos.IndexOf(skillInfo);

    /// <summary>Uses a skill if it is ready.</summary>
    /// <param name="autoSkill">The player didn't aim it.</param>
    /// <param name="storage">For how many seconds it was charged.</param>
    public virtual void Attack(NFSkillInfo skillInfo, Vector2 target, bool autoSkill = false, float storage = 0, Hashtable? data = null) =>
        OnUseSkill?.Invoke(NFUseSkillEvent.Create(this, AttPos.Position.XY(), target, skillInfo, skillInfo.skillLevel, autoSkill, storage, null));
}
