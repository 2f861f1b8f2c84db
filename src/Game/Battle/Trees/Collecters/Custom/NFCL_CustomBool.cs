/*
 * Holds a flag that each reset returns to the configured val; writes don't touch val.
 */
namespace Keepfall.Game;

public sealed class NFCL_CustomBool : ConfiguredValue<bool>;
