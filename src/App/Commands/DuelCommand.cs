using System.CommandLine;
using System.Diagnostics;
using Keepfall.Driving;
using Keepfall.Duels;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Commands;

static class DuelCommand
{
    /// <summary>A process takes about as long to warm up as to play so many fights.</summary>
    const int FightsWorthAProcess = 4;

    static readonly Option<int> Count = new("--count") { Description = "Fights, from --seed upwards.", HelpName = "N", DefaultValueFactory = _ => 1 };

    static readonly Option<string> Left = new("--left") { Description = "The left hero, and his deck.", HelpName = "HERO[:SKILL,...]" };

    static readonly Option<string> Right = new("--right") { Description = "The same for the right side.", HelpName = "HERO[:SKILL,...]" };

    static readonly Option<string> Levels = new("--levels") { Description = "How well each side plays, 1 to 6.", HelpName = "L,R" };

    static readonly Option<string> Type = new("--type") { Description = "The fight's type.", HelpName = "TYPE" };

    static readonly Option<int?> Jobs = new("--jobs") { Description = "At most so many processes; without it one a core.", HelpName = "N" };

    static readonly Option<bool> Online = new("--online") { Description = "Two clients with random decks, through the servers; says whether they agree." };

    static readonly Option<int> Loss = new("--loss") { Description = "Online: datagrams that are lost.", HelpName = "PERCENT" };

    static readonly Option<int> Delay = new("--delay") { Description = "Online: the round trip.", HelpName = "MS" };

    static readonly Option<int> Cuts = new("--cuts") { Description = "Online: lost connections, one every 30 s.", HelpName = "N" };

    static readonly Option<double> Speed = new("--speed") { Description = "Online: times real time.", HelpName = "X", DefaultValueFactory = _ => 1 };

    /// <summary>The types that end by time or by a death and need no record of a mode.</summary>
    static readonly string[] Types = [GamePara.FIGHT_TYPE_SINGLE, GamePara.FIGHT_TYPE_TESTING, GamePara.FIGHT_TYPE_Test];

    public static Command Create()
    {
        var command = new Command("duel", "Computer against computer; a line of JSON a fight. What isn't given is drawn from the seed.")
        {
            Count, Left, Right, Levels, Type, Jobs, CommonOptions.Window, Online, Loss, Delay, Cuts, Speed,
        };
        command.SetAction(static line => line.GetValue(Online) ? PlayOnline(line) : FightCommands.Run(line, game => PlayAll(game, line)));
        return command;
    }

    /// <summary>With --server this process is one of the two clients.</summary>
    static int PlayOnline(ParseResult line)
    {
        var duel = new OnlineDuel(line.GetValue(Loss), line.GetValue(Delay), line.GetValue(Cuts), line.GetValue(Speed));
        if (duel is not { Loss: >= 0 and < 100, Delay: >= 0, Speed: > 0 } || line.GetValue(Count) < 1)
        {
            Console.Error.WriteLine("--loss takes 0 to 99, --delay 0 or more, and --speed and --count must be above 0.");
            return UsageException.ExitCode;
        }
        var options = CommonOptions.Read(line) with { OnlineSpeed = duel.Speed };
        return options.Server is not null ? GameHost.Run(options, OnlineDuel.Join)
            : duel.Host(Enumerable.Range(options.Seed ?? Random.Shared.Next(1_000_000), line.GetValue(Count)));
    }

    /// <summary>The world is one a process, so other cores get processes of their own, each with a share of the seeds.</summary>
    static async Task PlayAll(GameHost game, ParseResult line)
    {
        var plan = PlanOf(line);
        var (first, count) = (line.GetValue(CommonOptions.Seed) ?? Random.Shared.Next(1_000_000), line.GetValue(Count));
        if (count < 1 || line.GetValue(Jobs) < 1) throw new UsageException("--count and --jobs must be above 0.");
        var inWindow = line.GetValue(CommonOptions.Window);
        var jobs = inWindow ? 1 : Math.Clamp(count / FightsWorthAProcess, 1, line.GetValue(Jobs) ?? Environment.ProcessorCount);
        var shares = Enumerable.Range(first, count).Chunk((count + jobs - 1) / jobs).ToList();
        var helpers = shares.Skip(1).Select(seeds => StartHelper(line, seeds)).ToList();
        foreach (var seed in shares[0].TakeWhile(static _ => !App.Quitting)) await Play(game, plan, seed, inWindow);
        foreach (var helper in helpers)
        {
            helper.WaitForExit();
            if (helper.ExitCode != 0) Log.Error($"The fights of another process ended with {helper.ExitCode}.");
            helper.Dispose();
        }
    }

    static async Task Play(GameHost game, DuelPlan plan, int seed, bool inWindow)
    {
        const double DeathShow = 5;
        var errors = game.Errors;
        var (left, right) = plan.Draw(seed);
        var duel = new Duel(left, right, seed, plan.Type);
        if (!inWindow) duel.PlayHeadless();
        while (!duel.IsOver && !App.Quitting) await game.Frame;
        if (App.Quitting) return;
        if (duel.Result is null) Log.Error($"The fight of seed {seed} didn't end.");
        FightCommands.Print(new
        {
            Seed = seed, Left = left.Hero, Right = right.Hero, LeftSkills = SkillsOf(left), RightSkills = SkillsOf(right),
            Winner = duel.Result?.Winner switch { TeamType.Left => "left", TeamType.Right => "right", _ => "draw" },
            KnockOut = duel.Result is { KnockOut: true },
            Seconds = Math.Round(duel.Result?.Seconds ?? 0, 2),
            RealSeconds = Math.Round(duel.Result?.RealSeconds ?? 0, 2),
            duel.Casts,
            Harm = duel.Harm.ToDictionary(static source => source.Key, static source => MathF.Round(source.Value)),
            Errors = game.Errors - errors,
            Levels = new[] { left.Difficulty, right.Difficulty },
            HeroLevel = left.Level,
            Health = new[] { Math.Round(duel.Result?.LeftHealth ?? 0, 2), Math.Round(duel.Result?.RightHealth ?? 0, 2) },
        });
        for (var end = Time.UnscaledNow + DeathShow; inWindow && Time.UnscaledNow < end && !App.Quitting;) await game.Frame;
    }

    static int[] SkillsOf(Duelist side) => [.. ZMethodTool.Split($"{side.Buttons},{side.Deck}", ',', 0).Where(static id => id != 0)];

    static Process StartHelper(ParseResult line, int[] seeds)
    {
        Option<string>[] passed = [Left, Right, Levels, Type];
        var helper = Process.Start(OwnProgram.StartInfo(["duel"],
        [
            (CommonOptions.Seed.Name, seeds[0]), (Count.Name, seeds.Length), (Jobs.Name, 1),
            .. passed.Select(option => (option.Name, (object?)line.GetValue(option))),
        ]))!;
        helper.OutputDataReceived += static (_, output) =>
        {
            if (output.Data is not null) Console.WriteLine(output.Data);
        };
        helper.BeginOutputReadLine();
        return helper;
    }

    static DuelPlan PlanOf(ParseResult line)
    {
        int?[] levels = line.GetValue(Levels) is { } text ? Array.ConvertAll(text.Split(','), Level) : [null, null];
        if (levels.Length != 2) throw new UsageException("--levels takes two levels, such as 6,1.");
        var type = line.GetValue(Type) ?? Types[0];
        if (!Types.Contains(type)) throw new UsageException($"A duel can't be of the type {type}. Types: {string.Join(", ", Types)}");
        return new(WishOf(line.GetValue(Left), levels[0]), WishOf(line.GetValue(Right), levels[1])) { Type = type };

        static int? Level(string word) => int.TryParse(word, out var level) && level is >= AILevelOfDifficulty.MinLevel and <= AILevelOfDifficulty.MaxLevel
            ? level
            : throw new UsageException($"There is no level {word}. Levels: {AILevelOfDifficulty.MinLevel} to {AILevelOfDifficulty.MaxLevel}");
    }

    static DuelPlan.Wish WishOf(string? side, int? difficulty)
    {
        if (side?.Split(':', 2) is not [var hero, .. var deck]) return new(Difficulty: difficulty);
        var skills = deck is [var ids] ? Array.ConvertAll(ids.Split(','), static id => FightCommands.Known(id, ParadeEntry.Kinds.Skill)) : null;
        return new(FightCommands.Known(hero, ParadeEntry.Kinds.Hero), skills, difficulty);
    }
}
