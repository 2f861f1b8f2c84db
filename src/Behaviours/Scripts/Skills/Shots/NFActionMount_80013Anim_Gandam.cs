/*
 * Sets "start" at launch and clears it at death, through FlightStateSwitch.
 */
namespace Keepfall.Game;

public sealed class NFActionMount_80013Anim_Gandam : FlightStateSwitch;
