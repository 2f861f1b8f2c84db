/*
 * Writes the number of elements in a list, using the non-generic IList so that the element type
 * doesn't matter.
 */
using System.Collections;

namespace Keepfall.Game;

public sealed class NFA_GetCountFromList : NFInstantAction
{
    [NFReads<object>(Needed = true)] public string randomListKey = "";
    [NFWrites<int>(Needed = true)] public string? SetValue;

    protected override void Run(object? arg) => Write(SetValue, Require<IList>(randomListKey).Count);
}
