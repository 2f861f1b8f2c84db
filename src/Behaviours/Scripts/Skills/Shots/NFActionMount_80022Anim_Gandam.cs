/*
 * Leaves it to FlightStateSwitch to set "start" while the projectile flies.
 */
namespace Keepfall.Game;

public sealed class NFActionMount_80022Anim_Gandam : FlightStateSwitch;
