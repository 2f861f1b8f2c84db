/*
 * Applies one operation to a dictionary held in a tree variable. Run fetches the dictionary and
 * guards the call to Operate, which picks the case; sorting goes on to WriteSorted and Compare.
 * Changes act on the instance in the variable, so whoever shares that instance sees them.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Changes a dictionary in place or reads from it. Does nothing when the value is null.</summary>
public sealed class NFA_OperationDic : NFInstantAction
{
    public enum OperationType { Remove, Get, Set, Contains, GetKeys, Clear, OrderBy = 20 }

    [NFReads<object>(Needed = true)] public string dicName = "";
    [NFParam] public OperationType operationType;
    [NFReads<object>] public string inKey = "", inValue = "";
    [NFWrites<object>] public string outValue = "", outKeys = "", outValues = "";
    [NFWrites<bool>] public string? outContains;

    /// <summary>OrderBy sorts by the values instead of the keys.</summary>
    [NFParam] public bool orderByDepend;

    /// <summary>OrderBy sorts ascending instead of descending.</summary>
    [NFParam] public bool orderByType;

    object Key => tree.GetObjP(inKey)!;

    protected override void Run(object? arg)
    {
        // The cast stands outside the try, so a value that is not a dictionary throws without the
        // log line below.
        if ((IDictionary?)tree.GetObjP(dicName) is not { } dictionary) return;
        try
        {
            Operate(dictionary);
        }
        catch
        {
            // Adds which unit, tree and node failed, then passes the exception on.
            Log.Info($"{unit.Name}--{tree.name}:行为({id})存在问题");
            throw;
        }
    }

    void Operate(IDictionary dictionary)
    {
        switch (operationType)
        {
            case OperationType.Remove: dictionary.Remove(Key); break;
            // A missing key writes nothing, so outValue keeps its earlier value.
            case OperationType.Get when dictionary.Contains(Key): tree.SetObjP(outValue, dictionary[Key]); break;
            // Adds the key when it is missing and replaces its value otherwise.
            case OperationType.Set: dictionary[Key] = tree.GetObjP(inValue); break;
            case OperationType.Contains: Write(outContains, dictionary.Contains(Key)); break;
            case OperationType.GetKeys: tree.SetObjP(outKeys, Containers.ListOf(TypesOf(dictionary).Key, dictionary.Keys)); break;
            case OperationType.Clear: dictionary.Clear(); break;
            case OperationType.OrderBy: WriteSorted(dictionary); break;
        }
    }

    void WriteSorted(IDictionary dictionary)
    {
        var types = TypesOf(dictionary);
        // Both outputs are built from this one sorted key list, so a key and its value share the
        // same index. For {a: 1, b: 3} sorted by value, descending, the keys are b, a and the
        // values 3, 1. The sort is stable: entries that compare equal keep the dictionary's own
        // order.
        var keys = dictionary.Keys.Cast<object>().OrderBy(key => orderByDepend ? dictionary[key] : key, Comparer<object?>.Create(Compare)).ToList();
        if (outKeys.Length > 0) tree.SetObjP(outKeys, Containers.ListOf(types.Key, keys));
        if (outValues.Length > 0) tree.SetObjP(outValues, Containers.ListOf(types.Value, keys.Select(key => dictionary[key])));
    }

    /// <summary>
    /// The sign reverses the order for descending. Values of other types, or numbers of two
    /// different types, count as equal and so aren't reordered against each other.
    /// </summary>
    int Compare(object? a, object? b) => (orderByType ? 1 : -1) * a switch
    {
        // Ordinal, so that clients with different languages agree.
        string text => string.CompareOrdinal(text, b as string),
        int or float or byte when a.GetType() == b?.GetType() => ((IComparable)a).CompareTo(b),
        _ => 0,
    };

    /// <summary>
    /// A dictionary without known pair types falls back to object for both.
    /// </summary>
    static (Type Key, Type Value) TypesOf(IDictionary dictionary) => Containers.PairTypes(dictionary.GetType()) ?? (typeof(object), typeof(object));
}
