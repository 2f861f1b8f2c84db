using System.Text.Json;
using Keepfall.Driving;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall.Duels;

/// <summary>
/// The game without a window, in which two residents fight for the watchers of an arena. It goes straight into its room of the fight server, and
/// decides for both sides. The order comes by standard input, because others could read the secrets of a command line.
/// </summary>
static class BoutClient
{
    /// <summary>Printed once an order can be carried out.</summary>
    public const string Ready = "ready";

    /// <summary>Seconds that entering the room and loading the fight may take.</summary>
    const double LongestStart = 60;

    /// <summary>The first scene: the launcher's services without a login.</summary>
    public static void Prepare()
    {
        VLaunch.Create();
        VLaunch.instance!.firstScene = "";
        HeadlessFight.Prepare();
    }

    public static async Task Play(GameHost game)
    {
        await game.Frame;
        Console.WriteLine(Ready);
        if (Console.ReadLine() is not { } text || JsonSerializer.Deserialize<BoutOrder>(text) is not { } order) return;
        EndWithServer();
        var (hub, player) = (VServer.current!, ZUserData.instance!);
        Settings.Give("server_key", order.Key);
        hub.userId = order.ClientId;
        player.userInfo!["chat_secret"] = order.Secret;
        player.userId = order.Resident;
        var failed = false;
        LoadingConfig.StartInFight(order.Room, "127.0.0.1", order.Port, GamePara.FIGHT_TYPE_ARENA_WAR, () => failed = true, null, LoadingConfig.NewFight);
        await game.Until(() => failed || NFFight.current is { isStarted: true }, "the fight", LongestStart);
        if (failed) throw new StepFailedException("The room can't be entered.");
        await game.UntilQuit();
    }

    /// <summary>The server holds the other end of the input, which closes however the server ends.</summary>
    static void EndWithServer() => new Thread(static () =>
    {
        while (Console.Read() >= 0) { }
        Environment.Exit(0);
    })
    { IsBackground = true }.Start();
}
