namespace Keepfall.Game;

/// <summary>A parameter that holds a number or an arithmetic expression, for <see cref="NFActionTree.GetExpressionVal"/>.</summary>
public sealed class NFFormulaAttribute : NFParamAttribute;
