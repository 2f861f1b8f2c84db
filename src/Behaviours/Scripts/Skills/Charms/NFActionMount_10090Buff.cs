/*
 * Adds nothing of its own; all its behaviour comes from ArrowSpawnBuff.
 */
namespace Keepfall.Game;

public sealed class NFActionMount_10090Buff : ArrowSpawnBuff;
