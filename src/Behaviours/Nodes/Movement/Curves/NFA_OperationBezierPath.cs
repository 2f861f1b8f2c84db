using System.Numerics;

namespace Keepfall.Game;

/// <summary>Decodes a path into a list of offsets, or lets a unit follow such a list, one offset a step.</summary>
public sealed class NFA_OperationBezierPath : NFInstantAction
{
    public enum Operation { 解码, 设置目标曲线, 取消目标曲线, 暂停曲线, 继续曲线 }

    [NFParam] public Operation operation;

    /// <summary>A path in the older text form, or the name of a collecter with one.</summary>
    [NFParam] public string? dataName;
    [NFReads<MyBezierLineStruct>] public string? bezierData;

    /// <summary>World units between two samples.</summary>
    [NFFormula] public string? posLength;
    [NFReads<NFUnitInfo>] public string? targetUnitName;

    /// <summary>The list of offsets: decoding writes it, the other operations read it.</summary>
    [NFWrites<List<Vector3>>] public string? operationPos;
    [NFParam] public bool loop = true;
    [NFParam] public bool useSpeedChange;

    /// <summary>Mirrors the list for a unit of the right side.</summary>
    [NFParam] public bool checkRevert;

    /// <summary>Decodes when the tree is built instead of at each start of the node.</summary>
    [NFParam] public bool pretreatment;

    /// <summary>Starts the list at a random offset. With the seed <see cref="randomNum"/> both clients pick the same one.</summary>
    [NFParam] public bool randomStart;
    [NFReads<int>] public string? randomNum;

    /// <summary>Appends an offset that leads back to the start.</summary>
    [NFParam] public bool repeair;

    /// <summary>Positive speeds up along the path, negative slows down.</summary>
    [NFParam] public float addSpeed;

    public override void Init(NFUnit unit, NFActionInfo? info, NFActionTree? tree)
    {
        base.Init(unit, info, tree);
        if (operation != Operation.解码 || !pretreatment) return;
        Decode();
        // The unit has no side until it starts.
        if (checkRevert) this.tree.OnTreeStart += MirrorForSide;
    }

    public override void ClearEvent()
    {
        base.ClearEvent();
        if (pretreatment) tree.OnTreeStart -= MirrorForSide;
    }

    protected override void Run(object? arg)
    {
        if (operation == Operation.解码)
        {
            if (pretreatment) return;
            Decode();
            if (checkRevert) MirrorForSide();
        }
        else if (UnitAt(targetUnitName)?.trans is { } motion) Operate(motion);
    }

    void Operate(NFTransform motion)
    {
        if (operation is Operation.暂停曲线 or Operation.继续曲线) motion.SetPosListStatus(operation == Operation.继续曲线);
        else if (Read<List<Vector3>>(operationPos) is not { } offsets) return;
        else if (operation == Operation.设置目标曲线) motion.SetPosList(offsets, loop, useSpeedChange);
        else if (operation == Operation.取消目标曲线 && (motion.posList is null || Alike(motion.posList, offsets))) motion.SetPosList([], false, false);
    }

    void Decode()
    {
        var step = Evaluate(posLength);
        if (operationPos.IsNullOrEmpty() || !(step > 0)) return;
        if (!dataName.IsNullOrEmpty()) Write(operationPos, PathOffsets.FromOldText(TextOrCollecter(dataName), step));
        else if (!bezierData.IsNullOrEmpty() && tree.GetCollecter(bezierData) is not null && Read<MyBezierLineStruct>(bezierData) is { } path)
        {
            var offsets = addSpeed == 0 ? path.GetPosList(step, checkOffset: true, repeair) : PathOffsets.Eased(path.GetPosList(step), addSpeed);
            var first = !randomStart ? 0 : randomNum.IsNullOrEmpty() ? RandomIndex(offsets.Count) : new Random(Read<int>(randomNum)).Next(offsets.Count);
            Write<List<Vector3>>(operationPos, [.. offsets.Skip(first), .. offsets.Take(first)]);
        }
    }

    void MirrorForSide()
    {
        if (unit.team?.type == TeamType.Right && Read<List<Vector3>>(operationPos) is { } offsets)
            Write(operationPos, offsets.ConvertAll(static offset => offset.SetRateX(-1)));
    }

    static bool Alike(List<Vector3> a, List<Vector3> b) => a.Count == b.Count && a.Zip(b, Vector3.Distance).All(static distance => distance <= .1f);
}
