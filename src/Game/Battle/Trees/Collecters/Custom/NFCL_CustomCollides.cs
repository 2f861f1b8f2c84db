/*
 * Holds a list of collide events, null after each reset until one is stored.
 */
namespace Keepfall.Game;

public sealed class NFCL_CustomCollides : CustomValue<List<NFCollideEvent>?>;
