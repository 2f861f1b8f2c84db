using System.Numerics;

namespace Keepfall.Game;

/// <summary>The unit uses the skill whose tree this is.</summary>
public sealed class NFT_OnUseSkillById : SkillUseTrigger
{
    [NFWrites<Vector3>] public string? skillTargetPos;
    [NFWrites<bool>] public string? skillAuto;

    /// <summary>Seconds that the skill was charged, and its maximum charge time.</summary>
    [NFWrites<float>] public string? skillStorage, skillMaxStorage;

    protected override NFUnit FindSource() => unit;

    protected override void WriteMore(NFUseSkillEvent use)
    {
        SetData(skillTargetPos, use.targetPos.WithZ());
        SetData(skillAuto, use.autoSKill);
        SetData(skillStorage, use.storage);
        SetData(skillMaxStorage, use.skillInfo!.maxStorageTime);
    }
}
