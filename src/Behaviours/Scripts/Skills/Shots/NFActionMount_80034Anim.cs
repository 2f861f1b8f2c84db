/*
 * Idles in "Forward", dashes with "Skill2", then loops "Skill1"; splash without skin suffix.
 */
namespace Keepfall.Game;

public sealed class NFActionMount_80034Anim() : SwordfishAnim("Forward", "Skill2", "Skill1", skinnedEffects: false);
