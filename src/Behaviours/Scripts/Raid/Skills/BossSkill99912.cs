namespace Keepfall.Game;

/// <summary>Does the same for the skill that calls help.</summary>
public sealed class BossSkill99912 : BossSkill99903;
