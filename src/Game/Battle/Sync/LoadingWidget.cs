namespace Keepfall.Game;

/// <summary>The screen between two scenes.</summary>
public sealed class LoadingWidget : ZWidget<LoadingWidget>
{
    /// <summary>The scene that was last loaded or is being loaded.</summary>
    public static string LEVEL_NAME = "";

    static LoadingWidget() => World.OnReset(static () => LEVEL_NAME = "");
}
