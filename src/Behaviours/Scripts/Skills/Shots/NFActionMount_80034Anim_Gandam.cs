/*
 * Dashes with "jiasu", then loops "jiasu_Idel"; the splash takes the unit's skin suffix.
 */
namespace Keepfall.Game;

public sealed class NFActionMount_80034Anim_Gandam() : SwordfishAnim("Idel", "jiasu", "jiasu_Idel", skinnedEffects: true);
