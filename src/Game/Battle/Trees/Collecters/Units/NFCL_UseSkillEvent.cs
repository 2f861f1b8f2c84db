namespace Keepfall.Game;

/// <summary>The use of a skill.</summary>
public sealed class NFCL_UseSkillEvent : CustomValue<NFUseSkillEvent?>;
