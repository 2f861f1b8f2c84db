using System.CommandLine;
using System.Diagnostics;
using Keepfall.Driving;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Commands;

/// <summary>Measures whether somebody who has never played wins his first duel.</summary>
static class BeginnersCommand
{
    const string Help = """
        The first duel of new players, through the real game; a line of JSON each, and how many won.
        They stand still, press each card every six seconds, and know nothing else.
        """;

    /// <summary>Seconds between two presses of the same card.</summary>
    const double Rhythm = 6;

    const double LongestDuel = 300;

    static readonly Option<int> Count = new("--count") { Description = "Players, from --seed upwards.", HelpName = "N", DefaultValueFactory = _ => 30 };

    static readonly Option<int> Cards = new("--cards") { Description = "How many cards they have found; with 0 they only watch.", HelpName = "N", DefaultValueFactory = _ => 2 };

    static readonly Option<int> Jobs = new("--jobs")
    {
        Description = "Upper limit of games at once.", HelpName = "N", DefaultValueFactory = _ => Math.Max(1, Environment.ProcessorCount / 2),
    };

    /// <summary>Tells a process that it plays one of the duels.</summary>
    static readonly Option<bool> Alone = new("--alone") { Hidden = true };

    public static Command Create()
    {
        var command = new Command("beginners", Help) { Count, Cards, Jobs, Alone, CommonOptions.Window };
        command.SetAction(static line => line.GetValue(Alone) ? GameHost.Run(CommonOptions.Read(line), game => Play(game, line)) : PlayAll(line));
        return command;
    }

    static int PlayAll(ParseResult line)
    {
        var (first, count, won, failed) = (line.GetValue(CommonOptions.Seed) ?? 1, line.GetValue(Count), 0, 0);
        Parallel.For(first, first + count, new() { MaxDegreeOfParallelism = Math.Max(1, line.GetValue(Jobs)) }, seed =>
        {
            using var game = Process.Start(OwnProgram.StartInfo(["beginners"],
                (Alone.Name, true), (CommonOptions.Seed.Name, seed), (Cards.Name, line.GetValue(Cards)), (CommonOptions.Window.Name, line.GetValue(CommonOptions.Window))))!;
            var report = game.StandardOutput.ReadToEnd();
            game.WaitForExit();
            Console.Write(report);
            if (report.Contains("\"won\":true")) Interlocked.Increment(ref won);
            if (game.ExitCode != 0) Interlocked.Increment(ref failed);
        });
        Console.WriteLine($"{won} of {count} won");
        return failed > 0 ? 1 : 0;
    }

    static async Task Play(GameHost game, ParseResult line)
    {
        await game.EnterHome();
        await game.Hand.Click(Target.Parse("MainWidget/fightBut"));
        await game.Until(static () => NFFight.current is { isStarted: true, isStartShowOver: true }, "the duel");
        var fight = NFFight.current!;
        var start = Time.UnscaledNow;
        Key[] keys = [Key.D1, Key.D2, Key.D3];
        while (!fight.fightEnd && Time.UnscaledNow - start < LongestDuel)
        {
            var round = Time.UnscaledNow;
            foreach (var key in keys.Take(line.GetValue(Cards)))
            {
                await game.Hand.Press([key]);
                await game.Wait(Rhythm / 2);
            }
            await game.Wait(Math.Max(.1, Rhythm - (Time.UnscaledNow - round)));
        }
        FightCommands.Print(new
        {
            Seed = line.GetValue(CommonOptions.Seed), Won = fight.Result.GetVal("isWin", 0) == 1, Seconds = Math.Round(Time.UnscaledNow - start),
            Health = fight.allRoles.ConvertAll(static hero => Math.Round(Math.Max(0, hero.hp) / hero.maxHp, 2)),
        });
    }
}
