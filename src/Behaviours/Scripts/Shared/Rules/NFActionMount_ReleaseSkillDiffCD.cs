namespace Keepfall.Game;

/// <summary>Every card that the hero plays brings one skill closer to ready.</summary>
public sealed class NFActionMount_ReleaseSkillDiffCD : SkillCooldownScript<NFRole>
{
    /// <summary>Seconds for each use, and for each point of its cost.</summary>
    float cdDiffTime, cdDiffRate;

    /// <summary>Uses of the skill itself count too.</summary>
    bool hasThisSkill;

    protected override Action Listen(string[] para)
    {
        cdDiffTime = Number(para[0]);
        hasThisSkill = bool.Parse(para[1]);
        cdDiffRate = Number(para[2]);
        return While(unit, () => unit.OnUseSkill += OnUseSkill, () => unit.OnUseSkill -= OnUseSkill);
    }

    void OnUseSkill(NFUseSkillEvent use)
    {
        if (use.skillId == 0 || use.skillId == unit.attackSkillId || use.skillId == nFSkillInfo.id && !hasThisSkill) return;
        nFSkillInfo.nowCdTime -= cdDiffTime + cdDiffRate * (use.skillInfo?.cost ?? 0);
    }
}
