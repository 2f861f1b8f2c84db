/*
 * Copies the element at a zero-based index into a variable, untyped because the element type is
 * known only at run time. An index outside the list throws.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Reads one element of any list.</summary>
public sealed class NFA_GetValueFromlist : NFInstantAction
{
    [NFReads<object>(Needed = true)] public string randomListKey = "";
    [NFReads<int>(Needed = true)] public string? index;
    [NFWrites<object>(Needed = true)] public string setValue = "";

    protected override void Run(object? arg) => tree.SetObjP(setValue, Require<IList>(randomListKey)[Read<int>(index)]);
}
