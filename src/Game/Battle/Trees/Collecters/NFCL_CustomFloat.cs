/*
 * Holds a number whose configured value is saved on a new life and restored on later resets.
 */
namespace Keepfall.Game;

public sealed class NFCL_CustomFloat : CustomValue<float>;
