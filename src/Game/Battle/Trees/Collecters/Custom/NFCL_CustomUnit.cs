/*
 * Holds a unit record, null after each reset until one is stored.
 */
namespace Keepfall.Game;

public sealed class NFCL_CustomUnit : CustomValue<NFUnitInfo?>;
