namespace Keepfall.Game;

/// <summary>Conditions for opening a dialog without being asked.</summary>
public sealed partial class VNETProtocol
{
    const string Lobby = "mainScene";

    /// <summary>Not in a fight, nor on the way into one.</summary>
    public static bool InLobby => LoadingWidget.LEVEL_NAME == Lobby && MatchLoadingWgt.instance is null;

    /// <summary>The player is in the lobby, and no loading screen or chest covers it.</summary>
    static bool LobbyShows => InLobby && LoadingWidget.instance is null && ZUITool.instance?.SCanvas.Object.FindBelow<BoxOpenWidget>() is null;

    /// <summary>The player is in the lobby and busy with nothing else.</summary>
    static bool LobbyIdle => LobbyShows && MatchWidget.instance is null && Novice.instance is not { BlocksScreen: true };

    /// <summary>The player stands at home, and nothing is open.</summary>
    public static bool AtHome => MainWidget.instance is { Object.ActiveInScene: true, IsFree: true } && LobbyIdle;
}
