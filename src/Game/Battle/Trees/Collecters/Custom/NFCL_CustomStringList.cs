/*
 * Holds strings that restart as a copy of vals, so edits to the list don't reach the
 * configuration.
 */
namespace Keepfall.Game;

public sealed class NFCL_CustomStringList : ConfiguredList<string>;
