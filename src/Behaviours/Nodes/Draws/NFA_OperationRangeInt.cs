/*
 * Runs one of four operations, picked by operationTypep. Two build an IntRange and write it to
 * outRangeInt, from a given start and length or from newly reserved unit ids. The other two take
 * the range under inRangeInt apart, into its bounds or into a list of its integers.
 */
namespace Keepfall.Game;

/// <summary>Makes a range of integers, or of unit ids that it reserves on this client, or reads one.</summary>
public sealed class NFA_OperationRangeInt : NFInstantAction
{
    public enum OperationType { 通过起始和长度创建一个RangeInt, 创建指定长度的同步ID的RangeInt, 通过RangeInt获取指定数值, 通过RangeInt获取Int集合 }

    [NFParam] public OperationType operationTypep;
    [NFFormula] public string? inStart, inLength;
    [NFReads<IntRange>] public string inRangeInt = "";
    [NFWrites<IntRange>] public string? outRangeInt;

    /// <summary>The end is the first integer after the range.</summary>
    [NFWrites<int>] public string? outStart, outLength, outEnd;
    [NFWrites<List<int>>] public string? outIntList;

    protected override void Run(object? arg)
    {
        switch (operationTypep)
        {
            case OperationType.通过起始和长度创建一个RangeInt: Write(outRangeInt, new IntRange((int)Evaluate(inStart), (int)Evaluate(inLength))); break;
            case OperationType.创建指定长度的同步ID的RangeInt: Write(outRangeInt, ReserveIds((int)Evaluate(inLength))); break;
            case OperationType.通过RangeInt获取指定数值: WriteBounds(tree.GetP<IntRange>(inRangeInt)); break;
            case OperationType.通过RangeInt获取Int集合: Write(outIntList, Integers(tree.GetP<IntRange>(inRangeInt))); break;
        }
    }

    /// <summary>
    /// Reads PeekID before the GetID calls, whose results are dropped, so the range matches the
    /// reserved ids only while these are consecutive from PeekID() + 1. With PeekID at 41, a count
    /// of 3 gives 42 to 44.
    /// </summary>
    static IntRange ReserveIds(int count)
    {
        var ids = new IntRange(NFUnit.PeekID() + 1, count);
        for (var i = 0; i < count; i++) NFUnit.GetID();
        return ids;
    }

    /// <summary>
    /// Start 5 and length 3 give 5, 6, 7. A negative length is raised to 0, because
    /// Enumerable.Range throws on it.
    /// </summary>
    static List<int> Integers(IntRange range) => [.. Enumerable.Range(range.Start, Math.Max(0, range.Length))];

    void WriteBounds(IntRange range)
    {
        Write(outStart, range.Start);
        Write(outLength, range.Length);
        Write(outEnd, range.Start + range.Length);
    }
}
