using System.Numerics;

namespace Keepfall.Game;

/// <summary>A part that casts skills, charged ones too.</summary>
public abstract class AICaster : AIPart
{
    /// <summary>Charges a skill, then releases it. A part that is stopped meanwhile lets go of the charge.</summary>
    /// <param name="target">Evaluated at the release.</param>
    /// <param name="releaseEarly">Checked after each step.</param>
    protected IEnumerable<object?> Charge(NFSkillInfo skill, float seconds, Func<Vector2> target, Func<bool>? releaseEarly = null)
    {
        var cancel = () => AISkillTool.CancelStorage(skill, aiRole);
        AISkillTool.BeginStorage(skill, aiRole);
        Duty.OnEnd(cancel);
        foreach (var step in Pause(seconds, releaseEarly)) yield return step;
        Duty.Forget(cancel);
        AISkillTool.EndStorage(skill, seconds, target(), aiRole);
    }

    /// <summary>Casts as a player would: a charge isn't always full, and ends when the hero is hit hard.</summary>
    protected IEnumerable<object?> CastOrCharge(NFSkillInfo skill, Func<Vector2> target)
    {
        if (!AISkillTool.IsStorageSkill(skill.id))
        {
            Cast(skill, target());
            return [];
        }
        var flinchBelow = .9f * aiRole.hp;
        return Charge(skill, Rng.Range(.75f, 1) * skill.maxStorageTime, target, () => aiRole.hp < flinchBelow);
    }

    protected void Cast(NFSkillInfo skill, Vector2 target) => AISkillTool.AIAttack(skill, target, aiRole, aiTarget);

    protected bool CanRelease(NFSkillInfo skill) => AISkillTool.CanReleaseSkill(skill, aiRole);

    protected Vector2 GetUseSkillPos() => aiTarget.GetUseSkillPosByAnger(isCommonAttack: false);
}
