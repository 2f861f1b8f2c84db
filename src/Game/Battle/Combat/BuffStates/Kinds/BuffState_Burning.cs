/*
 * Runs the shared damage ticks with each hit tagged 附着火.
 */
namespace Keepfall.Game;

public sealed class BuffState_Burning() : DamageOverTime(tags: "附着火");
