using System.Diagnostics;
using System.Net;
using System.Text.Json;
using Keepfall.Commands;
using Keepfall.ContentBuilder;
using Keepfall.Driving;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall.Duels;

/// <summary>Duels between two client processes through real servers on loopback. Times are those of the game, which runs at <see cref="Speed"/>.</summary>
/// <param name="Loss">Percent of the fight connection's datagrams.</param>
/// <param name="Delay">Milliseconds there and back.</param>
/// <param name="Cuts">How often the fight connections fall silent long enough to count as lost.</param>
sealed record OnlineDuel(int Loss, int Delay, int Cuts, double Speed)
{
    /// <summary>Seconds: a cut ends each period, counted from the first datagram.</summary>
    const double CutPeriod = 30, CutLength = 6;

    const double LongestFight = 400;

    /// <summary>Hosts the duels and prints a line for each. Gives the exit code: 1 when a client failed or the two disagree.</summary>
    public int Host(IEnumerable<int> seeds)
    {
        using var temporary = new TemporaryFolder();
        using var folder = new PlayerFolder(temporary.Path);
        ProjectContent.Open(static _ => { });
        using var peers = Servers.Host(new() { Player = PlayerKind.Veteran }, new(IPAddress.Loopback, 0), development: false, till: false, static _ => { });
        peers.Server.Duels.Speed = Speed;
        var failed = seeds.Count(seed => !Play(peers, seed));
        return Math.Min(failed, 1);
    }

    /// <summary>One client: takes a random hero and deck, searches, lets the computer play, and prints how the fight ended here.</summary>
    public static async Task Join(GameHost game)
    {
        await game.EnterHome();
        AutoFightTesting.StopTask();
        await game.Wait(1);
        // Both search at the same moment, however long each took to start, so that no resident steps in.
        Console.WriteLine();
        Console.ReadLine();
        ZUserData.instance!.matchType = GamePara.FIGHT_TYPE_1V1;
        ZUITool.instance!.SkipWidget(SystemType.匹配);
        await game.Until(static () => NFFight.current is { isStarted: true }, "the duel", LongestFight);
        await game.Autoplay();
        await game.Until(static () => NFFight.current is { fightEnd: true }, "the verdict", LongestFight);
        if (ZUserData.instance.isAllEnemyIsAI) throw new StepFailedException("the other client didn't come");
        Console.WriteLine(JsonSerializer.Serialize(FightState.Of(NFFight.current!)));
    }

    bool Play(LocalPeers peers, int seed)
    {
        var (chance, watch) = (new Random(seed), new Stopwatch());
        using var line = new BadLine(peers.FightPort, TimeSpan.FromMilliseconds(Delay / 2.0 / Speed), () =>
        {
            watch.Start();
            var time = watch.Elapsed.TotalSeconds * Speed;
            return chance.Next(100) < Loss || time < Cuts * CutPeriod && time % CutPeriod > CutPeriod - CutLength;
        });
        peers.Server.Duels.Port = line.Port;
        Process[] clients = [Start(peers, 2 * seed), Start(peers, 2 * seed + 1)];
        var ready = Array.FindAll(clients, static client => client.StandardOutput.ReadLine() is not null);
        foreach (var client in ready) client.StandardInput.WriteLine();
        var states = Array.ConvertAll(clients, static client => client.StandardOutput.ReadLine() is { } text ? JsonSerializer.Deserialize<Dictionary<string, string>>(text) : null);
        var seconds = Math.Round(watch.Elapsed.TotalSeconds * Speed);
        foreach (var client in clients) client.WaitForExit();
        var failed = clients.Count(static client => client.ExitCode != 0);
        foreach (var client in clients) client.Dispose();
        var difference = states is [{ } one, { } other] ? FightState.FirstDifference(one, other) : "a client didn't reach the end";
        FightCommands.Print(new { Seed = seed, Winner = states[0]?["winner"], Seconds = seconds, FailedClients = failed, Agree = difference ?? (object)true });
        return difference is null && failed == 0;
    }

    Process Start(LocalPeers peers, int seed)
    {
        var start = OwnProgram.StartInfo(["duel", "--online"], ("--server", peers.LoginAddress), ("--seed", seed), ("--speed", Speed));
        start.RedirectStandardInput = true;
        return Process.Start(start)!;
    }
}
