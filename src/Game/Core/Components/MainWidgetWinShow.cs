namespace Keepfall.Game;

/// <summary>A mark for templates. It does nothing by itself.</summary>
public sealed class MainWidgetWinShow : Component;
