namespace Keepfall.Game;

/// <summary>Opens the mouth for another of the beast's skills.</summary>
public sealed class BossSkill99904 : BossSkill99903;
