/*
 * Holds a string that restarts as target, so without configuration it begins empty and not null.
 */
namespace Keepfall.Game;

public sealed class NFCL_CustomString : CustomValue<string?>
{
    [NFParam] public string target = "";

    protected override string? Initial => target;
}
