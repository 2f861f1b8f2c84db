/*
 * Holds any object as given, without converting it.
 */
namespace Keepfall.Game;

/// <summary>A variable for any object.</summary>
public sealed class NFCL_CustomObj : NFCollecterSetable<object?>
{
    object? vals;

    public override object? GetVal() => vals;

    public override void SetVal(object? value) => vals = value;

    /// <summary>
    /// Nothing is configured here, so a new life and a repeated one both begin with null.
    /// </summary>
    protected override void Reset(bool isNew) => vals = null;
}
