/*
 * Copies the float at a zero-based index into a variable; an index outside the list throws instead
 * of writing a default.
 */
namespace Keepfall.Game;

public sealed class NFA_GetValueFromFloatList : NFInstantAction
{
    [NFReads<List<float>>(Needed = true)] public string randomListKey = "";
    [NFReads<int>(Needed = true)] public string? index;
    [NFWrites<float>(Needed = true)] public string? setValue;

    protected override void Run(object? arg) => Write(setValue, Require<List<float>>(randomListKey)[Read<int>(index)]);
}
