using System.Numerics;

namespace Keepfall.Game;

/// <summary>Makes the node's unit use one of its skills at a position.</summary>
public sealed class NFA_UnitUseSkill : NFInstantSyncAction
{
    [NFParam(NFIDType.Skill)] public int useSkillID;

    /// <summary>When set, used instead of the fixed id.</summary>
    [NFFormula] public string? useSkillName;
    [NFReads<Vector3>(Needed = true)] public string targetPos = "";

    /// <summary>For how many seconds the skill counts as charged.</summary>
    [NFParam] public string? storage;

    /// <summary>Ends the cooldowns and gives the unit the energy and anger that the skill needs.</summary>
    [NFParam] public bool ignoreCondition;

    /// <summary>The target travels under a key of its own, because <see cref="targetPos"/> may name something that can't be written.</summary>
    string SentTarget => field ??= "NFA_UnitUseSkill_" + targetPos;

    protected override void DeclareKeys() => SetBBKeys(SentTarget, typeof(Vector3));

    protected override void PerSync(object? arg) => Write(SentTarget, Read<Vector3>(targetPos));

    protected override void Run()
    {
        var skillId = useSkillName.IsNullOrEmpty() ? useSkillID : (int)Evaluate(useSkillName);
        if (unit.skillInfos.FindLast(skill => skill.id == skillId) is not { } found) return;
        var target = Read<Vector3>(SentTarget).XY();
        var charged = storage.IsNullOrEmpty() ? 0 : tree.GetDefP(storage, 0f);
        if (ignoreCondition) unit.UseSkillAtOnce(found, target, charged);
        else unit.Attack(found, target, autoSkill: true, charged);
    }
}
