using System.Collections;

namespace Keepfall.Game;

/// <summary>Copies some elements of a list, in order or at random, into a new list.</summary>
public sealed class NFA_SubList : NFInstantAction
{
    public enum SubType { 顺序, 随机 }

    [NFParam] public SubType _SubType;
    [NFReads<object>(Needed = true)] public string fromData = "";
    [NFFormula(Needed = true)] public string? subCount;
    [NFWrites<object>(Needed = true)] public string toData = "";

    /// <summary>In order: the first index.</summary>
    [NFFormula] public string? subIndex;

    /// <summary>In order: wraps around to the first index at the end of the list.</summary>
    [NFParam] public bool cicle;

    /// <summary>At random: once every element has been taken, elements may repeat.</summary>
    [NFParam] public bool canOverflow;

    protected override void Run(object? arg)
    {
        if (tree.GetObjP(fromData) is not IList source) return;
        var taken = source is Array ? QelCreater.CreateList(source.GetType().GetElementType()!, 0) : (IList)QelCreater.CreateInstance(source.GetType());
        var indices = _SubType switch { SubType.顺序 => InOrder(source.Count), SubType.随机 => AtRandom(source.Count), _ => [] };
        foreach (var index in indices.Take((int)Evaluate(subCount))) taken.Add(source[index]);
        tree.SetObjP(toData, taken);
    }

    IEnumerable<int> InOrder(int count)
    {
        var first = (int)Evaluate(subIndex);
        if (first >= count) yield break;
        do
        {
            for (var i = first; i < count; i++) yield return i;
        }
        while (cicle);
    }

    IEnumerable<int> AtRandom(int count)
    {
        var left = Enumerable.Range(0, count).ToList();
        while (left.Count > 0)
        {
            var index = left[RandomIndex(left.Count)];
            left.Remove(index);
            yield return index;
        }
        while (canOverflow && count > 0) yield return RandomIndex(count);
    }
}
