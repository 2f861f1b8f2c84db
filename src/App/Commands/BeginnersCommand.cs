/*
 * Plays the first duels of many new players and counts the wins for each duel number. The same
 * command has two roles: without --alone, PlayAll starts a process of this program for each seed;
 * with it, the process hosts one game and runs Play. Play clicks its way from home into each duel,
 * lets Fight press the cards, and prints a line of JSON. PlayAll passes these lines on and reads
 * "won" and "duel" from them, so those names tie the two roles together.
 */
using System.CommandLine;
using System.Diagnostics;
using System.Text.Json;
using Keepfall.Driving;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall.Commands;

/// <summary>Measures whether somebody who has never played wins his first duels.</summary>
static class BeginnersCommand
{
    const string Help = """
        The first duels of new players, through the real game; a line of JSON each, and how many won.
        They stand still, press each card every six seconds, and know nothing else. What they win stays untouched.
        """;

    /// <summary>Seconds between two presses of the same card.</summary>
    const float Rhythm = 6;

    const float LongestDuel = 300;

    static readonly Option<int> Count = new("--count") { Description = "Players, from --seed upwards.", HelpName = "N", DefaultValueFactory = _ => 30 };

    static readonly Option<int> Duels =
        new("--duels") { Description = "Duels of each player, one after the other.", HelpName = "N", DefaultValueFactory = _ => 1 };

    static readonly Option<int> Cards =
        new("--cards") { Description = "How many cards they have found; with 0 they only watch.", HelpName = "N", DefaultValueFactory = _ => 2 };

    static readonly Option<bool> Aim = new("--aim") { Description = "They keep shooting at the other hero, too." };

    static readonly Option<int> Jobs = new("--jobs")
    {
        Description = "Upper limit of games at once.", HelpName = "N", DefaultValueFactory = _ => Math.Max(1, Environment.ProcessorCount / 2),
    };

    /// <summary>Tells a process that it plays one of the duels.</summary>
    static readonly Option<bool> Alone = new("--alone") { Hidden = true };

    public static Command Create()
    {
        var command = new Command("beginners", Help) { Count, Duels, Cards, Aim, Jobs, Alone, CommonOptions.Window };
        command.SetAction(static line => line.GetValue(Alone) ? GameHost.Run(CommonOptions.Read(line), game => Play(game, line)) : PlayAll(line));
        return command;
    }

    static int PlayAll(ParseResult line)
    {
        var (first, count, failed) = (line.GetValue(CommonOptions.Seed) ?? 1, line.GetValue(Count), 0);
        var won = new int[line.GetValue(Duels)];
        // The upper end is exclusive: seed 1 with 30 players runs seeds 1 to 30. Jobs below 1 are
        // raised to 1, because the option refuses 0 and takes -1 as no limit.
        Parallel.For(first, first + count, new() { MaxDegreeOfParallelism = Math.Max(1, line.GetValue(Jobs)) }, seed =>
        {
            using var game = Process.Start(OwnProgram.StartInfo(["beginners"],
                (Alone.Name, true), (CommonOptions.Seed.Name, seed), (Duels.Name, won.Length), (Cards.Name, line.GetValue(Cards)),
                (Aim.Name, line.GetValue(Aim)),
                (CommonOptions.Window.Name, line.GetValue(CommonOptions.Window))))!;
            // Reads until the child closes its output, and only then waits for its exit. The other
            // way round, a child with a full pipe would wait for a reader and never end.
            while (game.StandardOutput.ReadLine() is { } report)
            {
                Console.WriteLine(report);
                var duel = JsonDocument.Parse(report).RootElement;
                // Several games report at once and share this array, hence the atomic increment.
                // Duels count from 1 and the array from 0.
                if (duel.GetProperty("won").GetBoolean()) Interlocked.Increment(ref won[duel.GetProperty("duel").GetInt32() - 1]);
            }
            game.WaitForExit();
            if (game.ExitCode != 0) Interlocked.Increment(ref failed);
        });
        foreach (var (index, wins) in won.Index()) Console.WriteLine($"duel {index + 1}: {wins} of {count} won");
        // One failed game is enough for a failing exit code, though the totals are still printed.
        return failed > 0 ? 1 : 0;
    }

    static async Task Play(GameHost game, ParseResult line)
    {
        await game.EnterHome();
        game.Peers!.Server.Transact(static realm => realm.GetPlayer(VServer.current!.userId).Get<Guides>().Done.Remove(Guides.Castle));
        for (var duel = 1; duel <= line.GetValue(Duels); duel++)
        {
            // The first duel starts from home; later ones have to leave the finished fight before
            // the main widget's button can be clicked.
            if (duel > 1) await game.GoBack();
            await game.Hand.Click(Target.Parse("MainWidget/fightBut"));
            await game.Hand.Click(Target.Parse("NewRankWidget/fightBtn"));
            // Waits for the opening show as well, so that neither the measured seconds nor the
            // rhythm of the presses includes it.
            await game.Until(static () => NFFight.current is { isStarted: true, isStartShowOver: true }, "the duel");
            var fight = NFFight.current!;
            var rival = fight.allRoles.First(hero => hero.team == fight.teamR);
            var start = Time.UnscaledNow;
            await Fight(game, fight, rival, line.GetValue(Cards), line.GetValue(Aim));
            FightCommands.Print(new
            {
                Seed = line.GetValue(CommonOptions.Seed), duel, Won = fight.Result.GetVal("isWin", 0) == 1, Seconds = Math.Round(Time.UnscaledNow - start),
                Against = rival.roleid, Difficulty = rival.formation.nandu,
                Health = fight.allRoles.ConvertAll(static hero => Math.Round(Math.Max(0, hero.hp) / hero.maxHp, 2)),
            });
        }
    }

    static async Task Fight(GameHost game, NFFight fight, NFRole rival, int cards, bool aims)
    {
        Key[] keys = [Key.D1, Key.D2, Key.D3];
        // A fight that doesn't end is left after this time, so it can't hold up its process for
        // good.
        var end = Time.UnscaledNow + LongestDuel;
        var next = Time.UnscaledNow;
        var presses = 0;
        var press = Task.CompletedTask;
        var target = NFController.FightPointToScreenPoint(rival.heart!.Position);
        if (aims) Pointer.Report(new(PointerEventKind.Down, target));
        while (!fight.fightEnd && Time.UnscaledNow < end)
        {
            // The pointer stays down and follows the rival. When he has no heart, the last target
            // is kept, and the release below uses it.
            if (aims && rival.heart is { } heart) Pointer.Report(new(PointerEventKind.Move, target = NFController.FightPointToScreenPoint(heart.Position)));
            if (cards > 0 && Time.UnscaledNow >= next)
            {
                // With two cards a press comes every 6 / 2 = 3 seconds and the keys take turns, so
                // each card has its 6 seconds. Adding to next, not to the present time, keeps a
                // late frame from shifting the rhythm.
                next += Rhythm / cards;
                // Not awaited here, since the loop must go on aiming and watching for the end
                // while the key is down.
                press = game.Hand.Press([keys[presses++ % cards]]);
            }
            await game.Frame;
        }
        // Lets the last press finish before the caller moves on to the next screen.
        await press;
        if (aims) Pointer.Report(new(PointerEventKind.Up, target));
    }
}
