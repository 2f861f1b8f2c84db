/*
 * Applies one operation to a list held in a tree variable. Run fetches the list and guards the
 * call to Operate, which picks the case and leaves the longer ones to the helpers below. Changes
 * act on the instance in the variable, so whoever shares it sees them; the scaled copy is a new
 * list. A case whose guard fails does nothing and leaves its output as it was.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Changes a list in place or reads from it. Does nothing when the value is null.</summary>
public sealed class NFA_OperationList : NFInstantAction
{
    public enum OperationType
    {
        Add, Insert, Set, Get, Remove, RemoveAt, Index, Count, Clear, AddRange, RemoveRange,
        移除已销毁单位 = 100, 根据下标集合移除目标, 最大值, 最小值, 随机取值, Float集合乘数据,
    }

    [NFReads<object>(Needed = true)] public string listName = "";
    [NFParam] public OperationType operationType;

    /// <summary>The element, the other list, or the list of indices.</summary>
    [NFReads<object>] public string inElementValue = "";
    [NFFormula] public string? inElementIndex, inMultiplier;

    /// <summary>Add skips an element that is in the list. AddRange always does.</summary>
    [NFParam] public bool checkRepeat;

    [NFWrites<object>] public string outElementValue = "";
    [NFWrites<int>] public string? outElementIndex, outCount;
    [NFWrites<float>] public string? maxValue, minValue;
    [NFWrites<List<float>>] public string? outList;

    object? Element => tree.GetObjP(inElementValue);

    /// <summary>
    /// The cast drops the fraction, so 2.9 gives index 2.
    /// </summary>
    int Index => (int)Evaluate(inElementIndex);

    protected override void Run(object? arg)
    {
        // The cast stands outside the try, so a value that is not a list throws without the log
        // line below.
        if ((IList?)tree.GetObjP(listName) is not { } list) return;
        try
        {
            Operate(list);
        }
        catch (Exception e)
        {
            Log.Info($"{unit.templateId}--{tree.name}:行为({id})存在问题\r\n{e.Message}");
            throw;
        }
    }

    void Operate(IList list)
    {
        switch (operationType)
        {
            // A null element fails the guard here, as it does for Insert, Set and Remove.
            case OperationType.Add when Element is { } element && !(checkRepeat && list.Contains(element)): list.Add(element); break;
            case OperationType.Insert when Element is { } element: list.Insert(Index, element); break;
            case OperationType.Set when Element is { } element: list[Index] = element; break;
            case OperationType.Get when outElementValue.Length > 0: Get(list, Index); break;
            case OperationType.Remove when Element is { } element: list.Remove(element); break;
            case OperationType.RemoveAt: list.RemoveAt(Index); break;
            // Writes -1 when the element is not in the list.
            case OperationType.Index: Write(outElementIndex, list.IndexOf(Element)); break;
            case OperationType.Count: Write(outCount, list.Count); break;
            case OperationType.Clear: list.Clear(); break;
            case OperationType.AddRange when Element is IList other: AddMissing(list, other); break;
            case OperationType.RemoveRange when Element is IList other: RemoveEach(list, other); break;
            case OperationType.移除已销毁单位: RemoveGoneUnits(list); break;
            case OperationType.根据下标集合移除目标: RemoveAtEach(list, tree.GetP<List<int>>(inElementValue)!); break;
            // Cast only unboxes, so the elements must be real floats: a list of int throws, and so
            // does an empty list, here and for the minimum.
            case OperationType.最大值: Write(maxValue, list.Cast<float>().Max()); break;
            case OperationType.最小值: Write(minValue, list.Cast<float>().Min()); break;
            // An empty list has nothing to pick, so the guard skips it.
            case OperationType.随机取值 when list.Count > 0: tree.SetObjP(outElementValue, list[RandomIndex(list.Count)]); break;
            case OperationType.Float集合乘数据: Write(outList, Scaled(list, Evaluate(inMultiplier))); break;
        }
    }

    void Get(IList list, int index)
    {
        try
        {
            tree.SetObjP(outElementValue, list[index]);
        }
        catch
        {
            // Logs the index and the list's contents, which the handler in Run doesn't know; that
            // one then logs too, as the exception goes on.
            Log.Info($"unit:{unit.Name},tree:{tree.name},id:{id}   --->from {listName}[{index}] to {outElementValue} {HashtableTool.ToJson(list, 0)}");
            throw;
        }
    }

    static void AddMissing(IList list, IList other)
    {
        // Elements added earlier in the loop count as present, so [1] with [2, 2] becomes [1, 2].
        foreach (var element in other)
            if (!list.Contains(element)) list.Add(element);
    }

    static void RemoveEach(IList list, IList other)
    {
        // Removing from a list while enumerating it would throw, so a list given as its own
        // argument is emptied first and the loop finds nothing.
        if (other == list) list.Clear();
        // Takes out one occurrence for each entry of the other list: [1, 1, 2] without [1] leaves
        // [1, 2].
        foreach (var element in other) list.Remove(element);
    }

    static void RemoveGoneUnits(IList list)
    {
        // Runs backwards so that a removal doesn't shift elements still to be checked. Hidden
        // units, nulls and anything that isn't a unit record go as well.
        for (var i = list.Count - 1; i >= 0; i--)
            if (list[i] is not NFUnitInfo { destroyed: false, hidden: false }) list.RemoveAt(i);
    }

    /// <summary>Leaves the indices sorted from high to low.</summary>
    static void RemoveAtEach(IList list, List<int> indices)
    {
        // Going from high to low keeps the remaining indices valid: [1, 3] on [a, b, c, d] removes
        // d, then b. The sort changes the caller's own list, and an index given twice also removes
        // the element that moved into its place.
        indices.Sort(static (a, b) => b.CompareTo(a));
        foreach (var index in indices) list.RemoveAt(index);
    }

    /// <summary>
    /// Needs boxed floats, like the maximum, and leaves the source list unchanged.
    /// </summary>
    static List<float> Scaled(IList list, float factor) => [.. list.Cast<float>().Select(value => value * factor)];
}
