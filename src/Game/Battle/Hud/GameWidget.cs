namespace Keepfall.Game;

/// <summary>The fight screen.</summary>
public sealed class GameWidget : ZWidget<GameWidget>;
