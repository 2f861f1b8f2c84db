/*
 * Takes all its behaviour from ArrowSpawnBuff and adds only a type name.
 */
namespace Keepfall.Game;

public sealed class NFActionMount_01161Buff : ArrowSpawnBuff;
