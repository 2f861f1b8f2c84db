/*
 * Runs the shared damage ticks with each hit tagged 流血.
 */
namespace Keepfall.Game;

public sealed class BuffState_Bleeding() : DamageOverTime("流血");
