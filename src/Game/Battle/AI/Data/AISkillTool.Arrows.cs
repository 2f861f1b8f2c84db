using System.Numerics;
using static Keepfall.Game.NFAIConstants;

namespace Keepfall.Game;

/// <summary>Predicts where projectiles will be, and whether they will hit.</summary>
public static partial class AISkillTool
{
    /// <summary>The skill that made a unit; 0 for none.</summary>
    public static int SkillOf(NFUnit unit) => unit.info.GetVal("depend", 0);

    /// <summary>A normal attack, or a shot of a castle.</summary>
    public static bool IsCommonOrCastleAttack(NFUnit arrow) => arrow.GetInfo()?.UnitCategory is -1 or NFSkillInfo.NormalAttack or NFUnitInfo.CastleCategory;

    /// <summary>Monsters' projectiles are moved by their world.</summary>
    public static Vector2 VelocityOf(NFUnit unit) =>
        FlightOf(unit) is { speed: > 0 } flight ? flight.speed * flight.direction : unit.trans is { } motion ? motion.speed * motion.SpeedRate : default;

    /// <summary>The damage of a projectile's hit.</summary>
    public static float AttackOf(NFUnit arrow) =>
        arrow.Get<TSEntity>() is { } entity ? entity.GetTsComponent<ColliderAttackComponent>()?.attack ?? 0 : arrow.GetDefP("attack", 0f);

    /// <summary>Slower projectiles are followed for longer than <paramref name="delayTime"/>.</summary>
    public static Vector2 GetDelayPos(NFUnit arrow, float delayTime)
    {
        if (FlightOf(arrow) is { } flight) return FlyTrackSystem.GetDelayTargetPos(flight, delayTime).XY();
        var velocity = VelocityOf(arrow);
        return arrow.topPos!.Position.XY() + velocity * MathF.Abs(velocity.X) switch
        {
            < MIDDLE_SPEED_ARROW_MIN_SPEED => 1,
            < QUICK_SPEED_ARROW_MIN_SPEED => .5f,
            _ => arrow.GetInfo()?.UnitCategory == NFSkillInfo.NormalAttack ? .6f * delayTime : delayTime,
        };
    }

    /// <summary>Whether a projectile is about to cross a hero whose feet are at <paramref name="rolePos"/>.</summary>
    public static bool Threatens(NFUnit arrow, Vector2 rolePos, float delayTime) => NFAITool.IsLineInRect(
        arrow.topPos!.Position.XY(), GetDelayPos(arrow, delayTime),
        new(rolePos.X - HERO_COLLIDER_WIDTH / 2, rolePos.Y, HERO_COLLIDER_WIDTH, HERO_COLLIDER_HEIGHT));

    /// <summary>The first projectile that threatens the hero.</summary>
    public static NFUnit? IsArrowDangerous(List<NFUnit> arrows, Vector2 rolePos, float delayTime)
    {
        foreach (var arrow in arrows)
            if (Threatens(arrow, rolePos, delayTime)) return arrow;
        return null;
    }

    /// <summary>The chances of jumping towards a projectile and away from it.</summary>
    /// <param name="speed">With x positive towards the hero.</param>
    public static (float Front, float Back) GetJumpRate(Vector2 speed)
    {
        const float Level = 15;
        if (float.RadiansToDegrees(MathF.Atan2(MathF.Abs(speed.Y), speed.X)) > Level) return speed.Y > 0 ? (.7f, 0) : (0, .3f);
        return speed.X >= QUICK_SPEED_ARROW_MIN_SPEED ? (.4f, .2f) : (1, 0);
    }
    static FlyTrackComponent? FlightOf(NFUnit unit) => unit.Get<TSEntity>()?.GetTsComponent<FlyTrackComponent>();
}
