/*
 * Holds an integer that each reset returns to the configured val.
 */
namespace Keepfall.Game;

public sealed class NFCL_CustomInt : ConfiguredValue<int>;
