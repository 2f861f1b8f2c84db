/*
 * Holds integers that restart as a copy of vals; a stored null reads as null, or as an empty list
 * when deep is set.
 */
namespace Keepfall.Game;

public sealed class NFCL_CustomIntList : ConfiguredList<int>;
