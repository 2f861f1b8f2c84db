using System.Numerics;

namespace Keepfall.Game;

/// <summary>Jumps over a projectile that is about to hit, unless jumping would cost more health.</summary>
public sealed class ForceDodgeArrows : SpecialBehaviour
{
    /// <summary>How far ahead projectiles are predicted, in seconds.</summary>
    const float delayTime = .4f;

    /// <summary>It is in an awakening in which it needn't dodge.</summary>
    bool IsJuexing => aiRole.ArousalState && aiRole.baseInfo.GetVal("awake_needs_no_jump", false);

    protected override void Begin()
    {
        if (Difficulty.Lv == AILevelOfDifficulty.MaxLevel) IsIgnoreCommonAndCastleAttack = false;
        Every(5, Detail);
    }

    void Detail()
    {
        if (!IsGrounded || IsJuexing) return;
        var arrows = IncomingArrows();
        if (AISkillTool.IsArrowDangerous(arrows, Position, delayTime) is not { } threat) return;
        if (aiMoveStrategy.isStartDodgePlayerSkill && AISkillTool.IsCommonOrCastleAttack(threat) || IsJumpDangerous(arrows)) return;
        var underVolley = aiMoveStrategy.isBigSkillExisted && SkillTypeCollection.Is(playerRole?.bigSkillId ?? 0, "rain");
        var (front, back) = underVolley ? (.1f, .4f) : AISkillTool.GetJumpRate(AISkillTool.VelocityOf(threat) * new Vector2(Side, 1));
        aiMoveStrategy.RestartJumpRoutine(front, back);
    }

    /// <summary>At the top of a jump the hero would take at least the damage that the jump avoids.</summary>
    bool IsJumpDangerous(List<NFUnit> arrows)
    {
        var (taken, avoided) = (0f, 0f);
        foreach (var arrow in arrows)
        {
            if (AISkillTool.Threatens(arrow, Position + new Vector2(0, NFAIConstants.JUMP_HEIGHT), delayTime)) taken += AISkillTool.AttackOf(arrow);
            else if (AISkillTool.Threatens(arrow, Position, delayTime)) avoided += AISkillTool.AttackOf(arrow);
        }
        return taken >= avoided;
    }
}
