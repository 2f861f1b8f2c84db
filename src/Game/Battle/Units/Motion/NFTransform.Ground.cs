using System.Numerics;

namespace Keepfall.Game;

/// <summary>What stops a moving unit: the stages that it lands on and the barriers of its side.</summary>
public sealed partial class NFTransform
{
    /// <summary>Smallest distance at which a unit snaps to a stage's top, in world units.</summary>
    const float MinReach = .3f;

    /// <summary>Seconds at the start of a constant-speed jump in which no stage catches the unit.</summary>
    const float TakeOffTime = .2f;

    /// <summary>How far inside the body a barrier has to lie to block the way sideways.</summary>
    const float BodyMargin = .5f;

    /// <summary>The point at a given x on the line through two points.</summary>
    public static Vector2 GetIntersectionPos(Vector3 start, Vector3 end, float x) => new(x, start.Y + (end.Y - start.Y) * (x - start.X) / (end.X - start.X));

    /// <summary>Stops the unit and looks for the stage under it, after something else has moved it.</summary>
    public void CheckStage()
    {
        speed = default;
        Land(Transform.Position.XY(), 0);
    }

    /// <summary>Lets a standing unit fall through its stage, unless there is no other one below. Statuses that forbid jumping forbid this too.</summary>
    public void DropThrough()
    {
        if (!stage.IsLive() || !IsGround() || !MayJump(isSync: false) || unit.team is not { } team) return;
        // Far enough below the stage that Land doesn't snap it back on.
        var below = Transform.Position.AddY(-MinReach - .05f);
        if (team.CheckStage(below + FootOffset().WithZ(), 0, out var floor) is { } next && next != stage && floor.Max.Y <= below.Y + FootOffset().Y)
            unit.PlaceAt(below);
    }

    /// <summary>Sets <see cref="stage"/> for the position after this step. Returns the change of height that puts the unit on it.</summary>
    float Land(Vector2 position, float dt)
    {
        stage = null;
        if (speed.Y > 0 || useConstJumpSpeed && jumpImpulse && jumpTime < TakeOffTime) return 0;
        var foot = position + FootOffset();
        var reach = MathF.Max(-2 * speed.Y * dt, MinReach);
        var top = 0f;
        if (standMy) stage = CheckStage(unit.team, foot, reach, out top);
        if (standOther) stage ??= CheckStage(unit.team?.other, foot, reach, out top);
        if (stage is null) return 0;
        Change(ref speed.Y, 0, "站在台子上Y轴速度清0");
        jumpImpulse = false;
        jumpTime = 0;
        return top - foot.Y;
    }

    Vector2 FootOffset()
    {
        if (!checkStageByBounds) return default;
        foreach (var shape in unit.nfCollider.colls)
            if (shape.Object.Active) return new Vector2(shape.Bounds.Center.X, shape.Bounds.Y) - unit.Transform.Position.XY();
        return default;
    }

    static NFStage? CheckStage(NFTeam? side, Vector2 foot, float reach, out float top)
    {
        var bounds = default(Area);
        var found = side?.CheckStage(foot.WithZ(), reach, out bounds);
        top = bounds.Max.Y;
        return MathF.Abs(foot.Y - top) <= reach && foot.X >= bounds.X && foot.X <= bounds.Max.X ? found : null;
    }

    void StopAtTackles(float dt)
    {
        if (unit.team is not { tackleStructs: { Count: > 0 } tackles } || unit.nfCollider is not { colls: [var shape, ..] } body) return;
        if (unit switch { NFRole => "role", NFServant => "servant", _ => null } is not { } kind) return;
        var lookAhead = MathF.Abs(dt * speed.Y) * 1.2f;
        var x = shape.Bounds.Center.X;
        var bottom = Transform.Position.Y + body.HeightOffset;
        var top = bottom + body.Height;
        foreach (var (tackle, _) in tackles)
        {
            var (start, end) = (tackle.startPos, tackle.targetPos);
            if (!tackle.contiansTags.Contains(kind) || x > MathF.Max(start.X, end.X) || x < MathF.Min(start.X, end.X)) continue;
            var line = GetIntersectionPos(start, end, x).Y;
            var (under, over) = (line - tackle.height / 2, line + tackle.height / 2);
            if (top - BodyMargin > line && bottom + BodyMargin < line) Change(ref speed.X, 0, "阻拦影响X轴速度");
            else if (speed.Y > 0 && tackle.passDown && top < over && top > under - lookAhead
                || speed.Y < 0 && tackle.passUp && !checkStage && bottom > under && bottom < over + lookAhead) Change(ref speed.Y, 0, "阻拦影响Y轴速度");
        }
    }
}
