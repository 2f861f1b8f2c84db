/*
 * Gives shields on the local player's side a settable colour, white by default.
 */
namespace Keepfall.Game;

public sealed class NFActionMount_80020ServantControl : ShieldColor
{
    public Color selfColor = Color.White;

    protected override Color OwnColor => selfColor;
}
