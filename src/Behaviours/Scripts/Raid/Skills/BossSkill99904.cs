namespace Keepfall.Game;

/// <summary>Does the same for another of the beast's skills.</summary>
public sealed class BossSkill99904 : BossSkill99903;
