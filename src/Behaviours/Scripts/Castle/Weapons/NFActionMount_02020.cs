/*
 * Sets only the tracks and the request "shot" that MachineScript works with.
 */
namespace Keepfall.Game;

/// <summary>The repeating crossbow.</summary>
public sealed class NFActionMount_02020 : MachineScript
{
    protected override (int Hit, int Attack, int Death) Tracks => (2, 3, 5);

    protected override bool AttacksOn(string request) => request == "shot";
}
