/*
 * Hands "Forward" to CreatureRig and takes everything else from it.
 */
namespace Keepfall.Game;

public sealed class NFActionMount_20190Anim() : CreatureRig("Forward");
