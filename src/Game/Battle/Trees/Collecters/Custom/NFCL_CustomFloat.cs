/*
 * Holds a number that each reset returns to the configured val.
 */
namespace Keepfall.Game;

public sealed class NFCL_CustomFloat : ConfiguredValue<float>;
