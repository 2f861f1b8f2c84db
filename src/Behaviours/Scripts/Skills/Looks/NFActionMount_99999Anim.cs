/*
 * Sets up a CreatureRig with "Forward" and adds nothing else.
 */
namespace Keepfall.Game;

public sealed class NFActionMount_99999Anim() : CreatureRig("Forward");
