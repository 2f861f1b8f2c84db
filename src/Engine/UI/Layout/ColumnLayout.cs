namespace Keepfall.Engine;

/// <summary>Children one below the other, from the top down.</summary>
public sealed class ColumnLayout() : LineLayout(1);
