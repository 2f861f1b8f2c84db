namespace Keepfall.Game;

/// <summary>Opens the mouth for the skill that calls help.</summary>
public sealed class BossSkill99912 : BossSkill99903;
