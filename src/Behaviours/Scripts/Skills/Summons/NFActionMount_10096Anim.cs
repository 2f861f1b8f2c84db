/*
 * Adds nothing to CreatureRig but the argument "Standby".
 */
namespace Keepfall.Game;

public sealed class NFActionMount_10096Anim() : CreatureRig("Standby");
