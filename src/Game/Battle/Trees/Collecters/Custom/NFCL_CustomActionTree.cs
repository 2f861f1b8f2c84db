/*
 * Holds an action tree, which is null after each reset until one is stored.
 */
namespace Keepfall.Game;

public sealed class NFCL_CustomActionTree : CustomValue<NFActionTree?>;
