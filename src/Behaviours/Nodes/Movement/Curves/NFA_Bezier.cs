using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Flies the node's unit along an arc to a point. The steeper the aim, the higher the arc. It never stops by itself: past the point the arc goes on.
/// </summary>
public sealed class NFA_Bezier : NFTimedAction
{
    /// <summary>The end point.</summary>
    [NFReads<Vector3>(Needed = true)] public string? collectName;

    /// <summary>
    /// The arc's heights at the two angles of <see cref="angleLimit"/>, for a shot that reaches the opposing spawn point. Others scale with their
    /// distance.
    /// </summary>
    [NFParam] public Vector2 limitY;

    /// <summary>Lowest height; 0 for none.</summary>
    [NFParam] public float minY;

    /// <summary>Sets the control point's y directly, overriding the height settings above.</summary>
    [NFFormula] public string? solidY;

    /// <summary>Degrees. Aims outside are treated as the nearer limit.</summary>
    [NFParam] public Vector2 angleLimit;

    /// <summary>Defaults to the row's "speed". When set, the unit also turns to face its direction of flight.</summary>
    [NFReads<float>] public string? selfSpeed;

    /// <summary>Moves the control point back by this share of half the horizontal distance.</summary>
    [NFReads<float>] public string? offset_X;

    /// <summary>Multiplies the time flown after every step.</summary>
    [NFReads<float>] public string? addRate;

    /// <summary>Aims at 40 x number + 10 degrees instead of where the unit faces.</summary>
    [NFReads<int>] public string? number;

    /// <summary>Destroys the unit at the end point.</summary>
    [NFParam] public bool targetDes;

    /// <summary>Speed factor over the flight, from 0 to 1.</summary>
    [NFParam] public KeyedCurve? speedCurve;

    /// <summary>Sets positions instead of the target speed.</summary>
    [NFParam] public bool usePosChange;

    /// <summary>The speed is measured along the arc instead of the straight line.</summary>
    [NFParam] public bool useNewSpeed;

    /// <summary>Starts at the unit's position instead of its attack point.</summary>
    [NFParam] public bool useSelfPosAsStartPos;

    /// <summary>Starts about one world unit along the arc.</summary>
    [NFParam] public bool useAtkPosAsEndPos;

    Vector3 start, control, end;
    float flown, allTime, factor;

    protected override void Begin()
    {
        if (unit.trans is not { } motion)
        {
            Log.Error("错误的单位");
            return;
        }
        var record = unit.GetInfo()!;
        start = useSelfPosAsStartPos ? record.position : record.attPos;
        end = Read<Vector3>(collectName);
        control = ControlPoint(record);
        allTime = (useNewSpeed ? ArcLength() : Vector3.Distance(start, end)) / Read(selfSpeed, unit.info.GetVal("speed", 0f));
        factor = Read(addRate, 1f);
        flown = 0;
        motion.SetSpeed(0, 0);
        if (useAtkPosAsEndPos && float.IsFinite(allTime))
        {
            flown = allTime * GetNearTime();
            var next = BezierPos(flown + unit.info.GetVal("speedrate", 0f) * StepLength);
            record.setPosition = next;
            var facing = (next - BezierPos(flown)).SetZ(0).Unit();
            if (facing != default) record.setRight = facing;
        }
        StartTicking(unit);
        Tick();
    }

    protected override void Tick()
    {
        if (unit.FrozenState || unit.IsHoldState || unit.IsSelfHoldState || unit.VertigoState) return;
        if (targetDes && !(flown < allTime))
        {
            unit.PlaceAt(end);
            unit.MyDestroy(NFDestroyEvent.OfItself(unit));
            StopTicking();
            return;
        }
        var motion = unit.trans!;
        var dt = motion.lastSpeedRate * StepLength;
        if (dt == 0) return;
        var from = BezierPos(flown);
        flown = (flown + dt * (speedCurve is { Keys.Length: > 1 } ? speedCurve.At(Fraction(flown)) : 1)) * factor;
        if (usePosChange)
        {
            unit.PlaceAt(BezierPos(flown));
            return;
        }
        var velocity = (BezierPos(flown) - from) / dt;
        motion.SetTargetSpeed(velocity.X, velocity.Y);
        if (!selfSpeed.IsNullOrEmpty() && velocity.Unit() != default) unit.Transform.Right = velocity;
    }

    Vector3 ControlPoint(NFUnitInfo record)
    {
        var angle = Math.Clamp(AimAngle(record), angleLimit.X, MathF.Max(angleLimit.X, angleLimit.Y));
        var height = angleLimit.Y > angleLimit.X ? float.Lerp(limitY.X, limitY.Y, (angle - angleLimit.X) / (angleLimit.Y - angleLimit.X)) : limitY.X;
        if (minY != 0) height = MathF.Max(minY, height);
        if (unit.team?.other is { } other && other.rolePosition != start) height *= Vector3.Distance(start, end) / Vector3.Distance(start, other.rolePosition);
        var bend = MathF.Abs(end.X - start.X) * Read<float>(offset_X) / 2;
        var point = (start + end) / 2 + new Vector3(record.teamType == TeamType.Left ? -bend : bend, height, 0);
        return point.SetY(Evaluate(solidY, point.Y));
    }

    float AimAngle(NFUnitInfo record)
    {
        var angle = !number.IsNullOrEmpty() ? 40 * tree.GetP<int>(number) + 10
            : unit.team?.Forward is { } forward ? MathF.Abs(VectorTool.GetAngle(forward, record.right))
            : 0;
        return record.right.Y < 0 != (record.teamType == TeamType.Right) ? -angle : angle;
    }

    float ArcLength()
    {
        const int Parts = 100;
        var length = 0f;
        for (var i = 0f; i < Parts; i++) length += Vector3.Distance(ArcAt(i / Parts), ArcAt((i + 1) / Parts));
        return length;
    }

    /// <summary>The fraction of the arc whose tangent, followed back by one world unit, comes nearest to the start.</summary>
    float GetNearTime()
    {
        const float Stride = .03f;
        var (best, least) = (0f, float.MaxValue);
        for (var u = 0f; u + Stride < 1; u += Stride)
        {
            var behind = ArcAt(u) - (ArcAt(u + Stride) - ArcAt(u)).Unit();
            var distance = Vector2.Distance(start.XY(), behind.XY());
            if (distance < least) (best, least) = (u, distance);
        }
        return best;
    }

    float Fraction(float time) => allTime > 0 ? time / allTime : 1;

    Vector3 BezierPos(float time) => ArcAt(Fraction(time));

    Vector3 ArcAt(float fraction) => MyBezierLineStruct.BezierHandle(fraction, start, control, end, 1);
}
