/*
 * Binds the cracking model to animations named like "attacksmall" and "suiliebysmall".
 */
namespace Keepfall.Game;

public sealed class NFActionMount_00131Anim() : CrackingAnim("small");
