using System.Numerics;

namespace Keepfall.Game;

/// <summary>The way that a monster or projectile takes by itself: a line, or a curve that repeats along one.</summary>
public sealed class FlyTrackComponent : TSComponent
{
    SetFlyTrackType stopMoveType;

    /// <summary>Where it goes: to the left, unless a far attack has aimed it.</summary>
    public Vector2 direction { get; private set; }

    /// <summary>Units a second.</summary>
    public float speed { get; private set; }

    /// <summary>Null for a line.</summary>
    KeyedCurve? animationCurve;

    /// <summary>Seconds of the curve's cycle, and how far it leaves the line.</summary>
    float time, curveYRound;

    /// <summary>Where the line or the cycle has begun; the way and the seconds since.</summary>
    Vector2 orignalPos;
    float xMove, curveRunTime;

    /// <summary>Where the world has left it after its last step.</summary>
    Vector2 leftAt;

    public bool isMove => stopMoveType == 0;

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        stopMoveType = SetFlyTrackType.Normal;
        direction = -Vector2.UnitX;
        speed = 0;
        animationCurve = null;
    }

    /// <summary>Takes a monster's flight.</summary>
    public void SetData(int flyTrackId)
    {
        if (!GamePara.pveFlyTrail.TryGetValue(flyTrackId, out var row)) return;
        speed = row.GetVal("speed", 0f);
        if (row.GetVal("type", 0) == 0) return;
        (animationCurve, time, curveYRound) = (KeyedCurve.Parse(row.GetVal("fly_trail", "")), row.GetVal("time", 0f), row.GetVal("trail_y_round", 0f));
    }

    /// <summary>Takes a projectile's flight.</summary>
    public void SetData(AttackTrail trail, Vector2 aim)
    {
        (direction, speed) = (aim, trail.speed);
        if (trail.type == AttackTrail.FarAttackType.Curve) (animationCurve, time, curveYRound) = (trail.curve, trail.curveRunTime, trail.curveYRound);
    }

    /// <summary>Sends it back where it came from.</summary>
    public void Reverse()
    {
        direction = -direction;
        Restart(transform.Position.XY());
    }

    public void Stop(SetFlyTrackType reason) => stopMoveType |= reason;

    /// <summary>Takes a reason for standing still away. Without any left it goes on from where it is.</summary>
    public void Resume(SetFlyTrackType reason)
    {
        if (isMove) return;
        stopMoveType &= ~reason;
        if (isMove) Restart(transform.Position.XY());
    }

    public void Restart(Vector2 from)
    {
        (orignalPos, xMove, curveRunTime) = (from, 0, 0);
        leftAt = from;
    }

    /// <summary>Call it whenever the world itself has moved the entity.</summary>
    public void NotePlace() => leftAt = transform.Position.XY();

    /// <summary>Moves on by a tick. What wind or a hook has moved goes on from there.</summary>
    public void Advance(float rate)
    {
        const float Noticeable = 1e-3f;
        if (Vector2.DistanceSquared(transform.Position.XY(), leftAt) > Noticeable * Noticeable) Restart(transform.Position.XY());
        xMove += rate * TSWorld.baseUpdateTime * speed;
        if (animationCurve is not null && (curveRunTime += rate * TSWorld.baseUpdateTime) > time) Restart(transform.Position.XY());
        transform.Position = PlaceAt(xMove, curveRunTime).WithZ();
        NotePlace();
    }

    /// <summary>Where it will be in some seconds.</summary>
    public Vector2 PlaceIn(float seconds, float rate)
    {
        var at = curveRunTime + seconds;
        return PlaceAt(xMove + rate * speed * seconds, at < time ? at : 0);
    }

    Vector2 PlaceAt(float way, float at)
    {
        var place = orignalPos + direction * way;
        if (animationCurve is null) return place;
        // To the left this is up.
        return place + new Vector2(direction.Y, -direction.X) * (animationCurve.At(at / time) * curveYRound);
    }
}
