using System.Numerics;

namespace Keepfall.Game;

/// <summary>Helpers shared by the shooting nodes.</summary>
static class Shooter
{
    /// <summary>Plays the shooter's animation, tilted towards a direction.</summary>
    public static void PlayShot(this NFUnit shooter, string? animation, Vector3 direction)
    {
        var angle = shooter.team?.type switch
        {
            TeamType.Left => VectorTool.GetAngle(Vector3.UnitX, direction),
            TeamType.Right => -VectorTool.GetAngle(-Vector3.UnitX, direction),
            _ => 0,
        };
        shooter.PlayAnim(animation, new(0, 0, -angle), isLoop: false, isStop: false, playSpeed: 1);
    }

    /// <summary>The world origin when the side has no opponent.</summary>
    public static Vector3 NearestOpponentHeart(this NFTeam? team, Vector3 from) => team?.GetNearOtherTarget(from)?.heart?.Position ?? default;

    /// <summary>A projectile in the shooter's skin; null when it can't be made.</summary>
    public static NFArrow? TakeArrow(this NFUnit shooter, string templateId, Vector3 position, Vector3? facing = null) =>
        NFArrowManager.current?.GetUnit2(templateId, shooter.createUnitParam?.skinSuffix ?? "", pos: position, right: facing);

    public static void AddSpeedRate(this NFArrow arrow, float more)
    {
        if (more != 0) arrow.SetP("speedrate", arrow.GetP<float>("speedrate", noSec: true) + more);
    }
}
