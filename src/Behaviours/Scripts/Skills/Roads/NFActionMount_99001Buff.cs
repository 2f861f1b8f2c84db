/*
 * Takes all its behaviour from ArrowSpawnBuff and adds no members.
 */
namespace Keepfall.Game;

public sealed class NFActionMount_99001Buff : ArrowSpawnBuff;
