/*
 * Holds floats that restart as a copy of vals; a null list is replaced by a stored empty one when
 * read.
 */
namespace Keepfall.Game;

public sealed class NFCL_CustomFloatList() : ConfiguredList<float>(neverNone: true);
