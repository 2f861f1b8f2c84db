using System.Numerics;

namespace Keepfall.Game;

/// <summary>Moves a unit along a Bezier curve that is built from points of the tree at each start.</summary>
public sealed class NFA_BezierNew : NFCurveMove
{
    public enum CurveType { 三点曲线, 四点曲线, N点曲线 }

    public enum CurveCenterSelectType { 固定位置, 固定高度, 相对高度 }

    /// <summary>Evenly by the curve's parameter, or by its length.</summary>
    public enum CurveFlyType { 基于曲线, 基于距离 }

    const int Samples = 100;

    /// <summary>Defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? targetUnit;
    [NFParam] public bool getForceClearControlForce, getForceClearTargetSpeed;
    [NFParam] public CurveType _CurveType;

    /// <summary>Four points: the distance between the inner two, as a fraction of that from start to end.</summary>
    [NFFormula] public string? centerPosCurveRate;

    /// <summary>Four points: the inner two lie parallel to the line from start to end instead of level.</summary>
    [NFParam] public bool curveParallelLine;
    [NFReads<List<Vector3>>] public string? nPointList;
    [NFParam] public CurveCenterSelectType _CurveCenterSelectType;
    [NFReads<Vector3>] public string? solidCenterPos;
    [NFFormula] public string? solidHigh, relativeHigh;

    /// <summary>Measures <see cref="relativeHigh"/> at a right angle to the line from start to end instead of straight up.</summary>
    [NFParam] public bool curveVerticalPos;
    [NFParam] public CurveFlyType _CurveFlyType;

    readonly List<Vector3> points = [];
    readonly SampledPath path = new();
    bool handedOver;

    protected override void Begin()
    {
        if (UnitAtOrOwn(targetUnit)?.trans is not { } motion)
        {
            Log.Error($"NFA_BezierNew-->unit:{unit.templateId}-->tree:{tree.name}-->action:{id}  =====无法启动曲线路径");
            return;
        }
        SetPoints(Read(startPos, motion.unit.GetInfo()!.position.SetZ(0)), Read<Vector3>(endPos).SetZ(0));
        path.Clear();
        for (var i = 0; i < Samples; i++) path.Add(CurveAt((float)i / Samples));
        handedOver = false;
        StartMove(motion, path.Length);
        motion.unit.PlaceAt(points[0]);
        Tick();
    }

    protected override void Tick()
    {
        if (!handedOver && Read<bool>(stopMove)) return;
        if (handedOver || Interrupted || unit.GetInfo()!.destroyed)
        {
            Finish();
            return;
        }
        if (Motion.unit.IsPinned || SpeedRate == 0) return;
        var from = GetPos(Fraction);
        Advance(_CurveFlyType == CurveFlyType.基于距离 ? Boost : 1);
        if (Fraction >= HandOverAt && !usePosChange)
        {
            handedOver = true;
            Motion.SetUseGravity(true);
            ClearControlForces();
        }
        else if (Fraction >= 1 && moveEndStopAction) Finish();
        else if (usePosChange) Motion.unit.PlaceAt(GetPos(Fraction));
        else Cover(GetPos(Fraction) - from);
    }

    protected override void OnPushed()
    {
        if (getForceClearControlForce) ClearControlForces();
        if (getForceClearTargetSpeed) Motion.SetTargetSpeed(0, 0);
    }

    void Finish()
    {
        if (moveEndStopAction || unit.GetInfo()!.destroyed) MyStop();
        else StopTicking();
    }

    void ClearControlForces()
    {
        Motion.SetControlForceX(0);
        Motion.SetControlForceY(0);
    }

    void SetPoints(Vector3 start, Vector3 end)
    {
        points.Clear();
        points.Add(start);
        if (_CurveType == CurveType.N点曲线) points.AddRange(Read<List<Vector3>>(nPointList) ?? []);
        else if (_CurveType == CurveType.三点曲线) points.Add(Center(start, end));
        else
        {
            var along = (end - start).SetZ(0);
            var half = (curveParallelLine ? along : along.SetY(0)).Unit() * (Evaluate(centerPosCurveRate) * Vector3.Distance(start, end) / 2);
            var center = Center(start, end);
            points.AddRange(center - half, center + half);
        }
        points.Add(end);
    }

    Vector3 Center(Vector3 start, Vector3 end)
    {
        var middle = (start + end) / 2;
        if (_CurveCenterSelectType == CurveCenterSelectType.固定位置) return Read<Vector3>(solidCenterPos);
        if (_CurveCenterSelectType == CurveCenterSelectType.固定高度) return middle.SetY(Evaluate(solidHigh));
        var up = curveVerticalPos ? new Vector3(start.Y - end.Y, end.X - start.X, 0).Unit() : Vector3.UnitY;
        return middle + (up.Y < 0 ? -up : up) * Evaluate(relativeHigh);
    }

    /// <summary>The samples stop one interval short of the end; past the end, the path continues from the true end point.</summary>
    Vector3 GetPos(float t) => _CurveFlyType == CurveFlyType.基于曲线 ? CurveAt(t) : t > 1 ? path.At(t) + (points[^1] - path.Last) : path.At(t);

    /// <summary>The sum of the control points, weighted by the Bernstein polynomials.</summary>
    Vector3 CurveAt(float t)
    {
        var sum = Vector3.Zero;
        var degree = points.Count - 1;
        var binomial = 1f;
        for (var i = 0; i <= degree; i++)
        {
            sum += binomial * MathF.Pow(1 - t, degree - i) * MathF.Pow(t, i) * points[i];
            binomial = binomial * (degree - i) / (i + 1);
        }
        return sum;
    }
}
