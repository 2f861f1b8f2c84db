using System.Numerics;

namespace Keepfall.Game;

/// <summary>The part of the field at which a skill can be aimed.</summary>
public sealed partial class NFController
{
    /// <summary>World units behind the middle, on the player's side, beyond which nothing can be aimed.</summary>
    public const float AIM_RANGE_X = 7;

    /// <summary>Where the pointer aimed last, on the screen.</summary>
    [RunTime] public Vector2 lastScreenPoint;

    public bool TargetBehandRole(int skillId, Vector2 fightPoint) => TargetBehandRole(skillId, fightPoint, out _);

    /// <summary>True when <paramref name="revise"/> replaces the point: beyond the aim limit, and always for a skill with a range of its own.</summary>
    public bool TargetBehandRole(int skillId, Vector2 fightPoint, out Vector2 revise)
    {
        revise = Vector2.Zero;
        if (NFCamera.current is not { } view || role is null) return false;
        var row = skillId == 0 ? null : GamePara.GetSkillConfig(skillId, canNull: true);
        var ranged = row.GetVal("assisttype", 0) == (int)AssistType.Range;
        var x = ranged ? new AssistData(row.GetVal("assistdata", "")!).ClampX(fightPoint.X, role.team?.type) : fightPoint.X;
        var limited = view.revertImage ? Math.Min(x, AIM_RANGE_X) : Math.Max(x, -AIM_RANGE_X);
        if (!ranged && limited == x) return false;
        revise = new(limited, fightPoint.Y);
        return true;
    }

    /// <summary>True when the screen point can be aimed at as it is. Either way the HUD marks and fires at <paramref name="revise"/>.</summary>
    public bool CheckCanTarget(int skillId, Vector2 screenPoint, out Vector2 revise)
    {
        revise = lastScreenPoint = Vector2.Clamp(screenPoint, Vector2.Zero, Screen.Size);
        return role.IsLive() && !Correct(skillId, ref revise);
    }

    /// <summary>The screen's corners, pulled in to what the dragged skill can reach.</summary>
    public void CheckCanRange(out Vector2 min, out Vector2 max)
    {
        (min, max) = (Vector2.Zero, Screen.Size);
        Correct(skillDragingId, ref min);
        Correct(skillDragingId, ref max);
    }

    bool Correct(int skillId, ref Vector2 screenPoint)
    {
        if (!TargetBehandRole(skillId, ScreenPointToFightPoint(screenPoint).XY(), out var corrected)) return false;
        screenPoint = FightPointToScreenPoint(corrected.WithZ());
        return true;
    }
}
