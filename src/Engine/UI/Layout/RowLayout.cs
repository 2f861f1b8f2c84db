namespace Keepfall.Engine;

/// <summary>Children side by side, from left to right.</summary>
public sealed class RowLayout() : LineLayout(0);
