/*
 * Keeps shields on the local player's side white, whatever otherColor is.
 */
namespace Keepfall.Game;

public sealed class NFActionMount_80031ServantCorol : ShieldColor
{
    protected override Color OwnColor => Color.White;
}
