/*
 * Holds a transform; a reset puts back the configured reference itself, not a copy.
 */
namespace Keepfall.Game;

public sealed class NFCL_CustomTransform : ConfiguredValue<Transform?>;
