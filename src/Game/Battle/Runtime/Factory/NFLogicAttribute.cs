namespace Keepfall.Game;

/// <summary>A parameter that holds a logical expression over the tree's conditions, for <see cref="NFActionTree.GetLogicalExpreVal"/>.</summary>
public sealed class NFLogicAttribute : NFParamAttribute;
