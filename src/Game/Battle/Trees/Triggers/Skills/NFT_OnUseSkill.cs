using System.Numerics;

namespace Keepfall.Game;

/// <summary>The listened unit uses the skill whose tree this is.</summary>
public sealed class NFT_OnUseSkill : SkillUseTrigger
{
    [NFReads<NFUnitInfo>] public string? listenUnitName;

    /// <summary>Fires for any skill, not only this tree's.</summary>
    [NFParam] public bool ignoreSkillInfo;

    [NFWrites<NFSkillInfo>] public string? useSkillInfo;
    [NFWrites<Vector3>] public string? skillTargetPos;
    [NFWrites<float>] public string? skillStorage;

    protected override NFUnit? FindSource() => UnitOf(listenUnitName);

    protected override bool Concerns(NFUseSkillEvent use) => ignoreSkillInfo || base.Concerns(use);

    protected override void WriteMore(NFUseSkillEvent use)
    {
        SetDataToBBTree(useSkillInfo, use.skillInfo);
        SetDataToBBTree(skillTargetPos, use.targetPos.WithZ());
        SetDataToBBTree(skillStorage, use.storage);
    }
}
