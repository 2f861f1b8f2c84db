using System.Collections;

namespace Keepfall.Game;

/// <summary>A string, list or dictionary contains a value.</summary>
public sealed class NFCD_Contains : NFCondition
{
    [NFReads<object>(Needed = true)] public string fromSource = "";

    /// <summary>A literal, or the name of a collecter or row value.</summary>
    [NFParam] public string? targetData;

    public override bool GetResult()
    {
        var isNamed = targetData is not null && (nfActionTree.GetCollecter(targetData) is not null || unit.info.ContainsKey(targetData));
        var target = isNamed ? nfActionTree.GetObjP(targetData!) : targetData;
        return nfActionTree.GetObjP(fromSource) switch
        {
            string text => target is string part && text.Contains(part, StringComparison.Ordinal),
            IList list => list.Contains(target),
            IDictionary entries => target is not null && entries.Contains(target),
            Enum member => target is string name && member.ToString() == name,
            _ => false,
        };
    }
}
