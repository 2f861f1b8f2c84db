/*
 * Plays the attack only for the request "attack", on a track above the flinch.
 */
namespace Keepfall.Game;

/// <summary>The shield tower.</summary>
public sealed class NFActionMount_02030Control : MachineScript
{
    protected override (int Hit, int Attack, int Death) Tracks => (2, 3, 4);

    protected override bool AttacksOn(string request) => request == "attack";
}
