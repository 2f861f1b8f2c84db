namespace Keepfall.Game;

/// <summary>A parameter that holds ids of nodes of the same tree.</summary>
public sealed class NFNodeIdAttribute : NFParamAttribute;
