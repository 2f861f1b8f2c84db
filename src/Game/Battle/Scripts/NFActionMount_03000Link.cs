namespace Keepfall.Game;

/// <summary>Draws the line from the player's hero to the dead ball.</summary>
[Placeholder("dead ball")]
public sealed class NFActionMount_03000Link : Component
{
    public void Link_Start() { }
}
