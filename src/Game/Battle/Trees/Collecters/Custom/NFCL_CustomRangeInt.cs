/*
 * Holds an integer range that each reset returns to the configured val.
 */
namespace Keepfall.Game;

public sealed class NFCL_CustomRangeInt : ConfiguredValue<IntRange>;
