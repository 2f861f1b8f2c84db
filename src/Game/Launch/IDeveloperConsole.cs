namespace Keepfall.Game;

/// <summary>Marks the console that developers open over the game. While it shows, screens have their shortcuts for tests.</summary>
public interface IDeveloperConsole;
