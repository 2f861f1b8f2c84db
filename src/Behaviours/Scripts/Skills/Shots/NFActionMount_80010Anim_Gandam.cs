/*
 * Gives UnfoldingRig the names "open" and "open_Idel", and adds nothing.
 */
namespace Keepfall.Game;

public sealed class NFActionMount_80010Anim_Gandam() : UnfoldingRig("open", "open_Idel");
