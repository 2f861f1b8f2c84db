using System.Numerics;

namespace Keepfall.Game;

/// <summary>Moves a unit along an authored path, turned so that the path's x axis points from the start to the end point.</summary>
public sealed class NFA_SolidCurveMove : NFCurveMove
{
    /// <summary>In a loop each round goes on from where the last one ended.</summary>
    public enum MoveType { 执行一次, 循环执行 }

    public enum AnalysisType { 默认, 左右镜像, 上下镜像, 全部镜像 }

    const float SampleDistance = .03f;

    /// <summary>Defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? targetUntiName;
    [NFReads<MyBezierLineStruct>(Needed = true)] public string? bezierData;
    [NFParam] public MoveType _moveType;
    [NFParam] public AnalysisType analysisType;

    /// <summary>Stretches the path in x so that it spans from start to end; with <see cref="directStretch"/> in y too.</summary>
    [NFParam] public bool directCurve, directStretch;

    readonly SampledPath path = new();
    Vector3 start, moveForward;

    /// <summary>From the path's start to its end: where the next round of a loop begins.</summary>
    Vector3 roundOffset;

    /// <summary>The fraction before the latest advance. Set only while the move waits out the step in which gravity was switched on.</summary>
    float? pendingFrom;

    bool Once => _moveType == MoveType.执行一次;

    protected override void Begin()
    {
        if (Read<MyBezierLineStruct>(bezierData) is not { } authored || UnitAtOrOwn(targetUntiName)?.trans is not { } motion)
        {
            MyStop();
            return;
        }
        start = Read(startPos, motion.unit.GetInfo()!.position).SetZ(0);
        Analysis(authored, Read<Vector3>(endPos).SetZ(0) - start);
        pendingFrom = null;
        StartMove(motion, path.Length);
        if (usePosChange) motion.SetPosition(start.X, start.Y);
        Tick();
    }

    protected override void Tick()
    {
        if (pendingFrom is null && Read<bool>(stopMove)) return;
        if (Interrupted) MyStop();
        else if (pendingFrom is { } from) MoveOn(from);
        else if (!Motion.unit.IsPinned && SpeedRate != 0) AdvanceOrHandOver();
    }

    void AdvanceOrHandOver()
    {
        var from = Fraction;
        var boost = usePosChange ? 1 : Boost;
        if (boost == 0) return;
        Advance(boost);
        if (!Once || usePosChange || Fraction <= HandOverAt)
        {
            MoveOn(from);
            return;
        }
        pendingFrom = from;
        Motion.SetUseGravity(true);
        Motion.SetControlForceY(0);
    }

    void MoveOn(float from)
    {
        pendingFrom = null;
        var to = GetPos(Fraction);
        if (Once && moveEndStopAction && Fraction >= 1) MyStop();
        else if (usePosChange && Motion.type != NFTransformType.Reciver) Motion.SetPosition(start.X + to.X, start.Y + to.Y);
        else if (!usePosChange && SpeedRate != 0) Cover(to - GetPos(from));
    }

    void Analysis(MyBezierLineStruct authored, Vector3 way)
    {
        var line = new MyBezierLineStruct();
        MyBezierLineStruct.CopyFrom(line, authored, deep: true);
        if (directCurve && line.StartEndLength > 0)
        {
            var stretch = way.Length() / line.StartEndLength;
            line.StretchCurve(new(stretch, directStretch ? stretch : 1));
        }
        if (analysisType is AnalysisType.左右镜像 or AnalysisType.全部镜像) line.MirrorX();
        if (analysisType is AnalysisType.上下镜像 or AnalysisType.全部镜像) line.MirrorY();
        line.Normalize();
        path.Clear();
        foreach (var sample in line.GetPosList(SampleDistance)) path.Add(sample);
        roundOffset = line.StartToEnd.WithZ();
        moveForward = way.Unit() == default ? Vector3.UnitX : way.Unit();
    }

    /// <summary>The offset from the start at a fraction of one round.</summary>
    Vector3 GetPos(float t)
    {
        var rounds = Once ? 0 : MathF.Floor(t);
        var local = path.At(t - rounds) + roundOffset * rounds;
        return moveForward * local.X + new Vector3(-moveForward.Y, moveForward.X, 0) * local.Y;
    }
}
