/*
 * Binds the cracking model to animations named like "attackbig" and "suiliebybig".
 */
namespace Keepfall.Game;

public sealed class NFActionMount_00132Anim() : CrackingAnim("big");
