/*
 * Adds nothing to ArrowSpawnBuff, which holds all of its behaviour.
 */
namespace Keepfall.Game;

public sealed class NFActionMount_02090Buff : ArrowSpawnBuff;
