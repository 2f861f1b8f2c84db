/*
 * Closes the generic CustomValue over a nullable skill event and adds no behaviour.
 */
namespace Keepfall.Game;

public sealed class NFCL_UseSkillEvent : CustomValue<NFUseSkillEvent?>;
