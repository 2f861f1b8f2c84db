using System.Numerics;

namespace Keepfall.Game;

/// <summary>One habit of a computer player, running beside its regular skill use and movement.</summary>
public abstract class SpecialBehaviour : AICaster
{
    readonly List<NFUnit> playerSkillArrows = [];

    /// <summary>Normal attacks and the shots of castles don't count as incoming; those of monsters always do.</summary>
    [RunTime] public bool IsIgnoreCommonAndCastleAttack { get; set; } = true;

    /// <summary>The opposing side's projectiles in flight. The list is refilled by each call.</summary>
    /// <param name="ignoreArrowSkillID">Skills whose projectiles are left out.</param>
    protected List<NFUnit> IncomingArrows(params ReadOnlySpan<int> ignoreArrowSkillID)
    {
        playerSkillArrows.Clear();
        foreach (var arrow in aiRole.team!.other!.arrows)
        {
            if (IsIgnoreCommonAndCastleAttack && AISkillTool.IsCommonOrCastleAttack(arrow) && arrow.Get<TSEntity>() is null || !IsAlive(arrow)) continue;
            if (ignoreArrowSkillID.IsEmpty || !ignoreArrowSkillID.Contains(AISkillTool.SkillOf(arrow))) playerSkillArrows.Add(arrow);
        }
        return playerSkillArrows;
    }

    protected NFSkillInfo? FirstUsable(IEnumerable<NFSkillInfo> skills) => skills.FirstOrDefault(CanRelease);

    /// <summary>A placed skill can't take effect inside a castle.</summary>
    protected static Vector2 ClampX(NFSkillInfo skill, Vector2 point) =>
        SkillTypeCollection.IsPlaced(skill.id) ? point with { X = AITarget.ClampToMiddle(point).X } : point;
}
