/*
 * Plays duels between two computer players, one for each seed, and prints each as a line of JSON.
 * PlayAll reads the plan, cuts the range of seeds into shares, starts a helper process for each
 * share but the first, and plays the first itself. A helper runs this same command with one job.
 * Offline, Play draws both sides from the plan and the seed and runs the fight, headless or frame
 * by frame in the window. With --online the share goes to OnlineDuel, and with --server as well
 * the process is a client led by others.
 */
using System.CommandLine;
using System.Diagnostics;
using Keepfall.Driving;
using Keepfall.Duels;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Commands;

static class DuelCommand
{
    /// <summary>Fewer fights than this don't get a process of their own, which would spend longer on warming up than on playing them.</summary>
    const int FightsWorthAProcess = 4;

    static readonly Option<int> Count = new("--count") { Description = "Fights, from --seed upwards.", HelpName = "N", DefaultValueFactory = _ => 1 };

    static readonly Option<string> Left = new("--left") { Description = "The left hero, and his deck.", HelpName = "HERO[:SKILL,...]" };

    static readonly Option<string> Right = new("--right") { Description = "The same for the right side.", HelpName = "HERO[:SKILL,...]" };

    static readonly Option<string> Levels = new("--levels") { Description = "How well each side plays, 1 to 6.", HelpName = "L,R" };

    static readonly Option<string> Type =
        new("--type") { Description = "The fight's type, such as deadball; online also boss, leitai, trophy and FpvFp.", HelpName = "TYPE" };

    static readonly Option<int?> Jobs = new("--jobs")
    {
        Description = "Upper limit of fights at once. By default one per core, and one per two cores online.", HelpName = "N",
    };

    /// <summary>The fight types that end by time or by a death, and that run without the state of a game mode.</summary>
    static readonly string[] Types = [GamePara.FIGHT_TYPE_SINGLE, GamePara.FIGHT_TYPE_TESTING, GamePara.FIGHT_TYPE_Test, GamePara.FIGHT_TYPE_DEADBALL];

    /// <summary>Those into which only the servers lead.</summary>
    static readonly string[] OnlineTypes =
        [GamePara.FIGHT_TYPE_DoubleCooperation_PVE, GamePara.FIGHT_TYPE_ARENA_WAR, GamePara.FIGHT_TYPE_TROPHY, GamePara.FIGHT_TYPE_FPVSFP];

    public static Command Create()
    {
        var command = new Command("duel", "Computer against computer; a line of JSON a fight. What isn't given is drawn from the seed.")
        {
            Count, Left, Right, Levels, Type, Jobs, CommonOptions.Window,
        };
        foreach (var option in OnlineOptions.All) command.Add(option);
        // With --server this process is one of the clients of an online duel.
        command.SetAction(static line => line.GetValue(OnlineOptions.Online) && line.GetValue(CommonOptions.Server) is not null
            ? GameHost.Run(CommonOptions.Read(line), static game => new LedClient(game).Run())
            : FightCommands.Run(line, game => PlayAll(game, line)));
        return command;
    }

    /// <summary>A process has only one world, so the other cores get processes of their own, each with a share of the seeds.</summary>
    static async Task PlayAll(GameHost game, ParseResult line)
    {
        // The plan is read before any helper starts, so a mistake in it ends the command while
        // there is still only one process.
        var plan = PlanOf(line);
        var (first, count) = (line.GetValue(CommonOptions.Seed) ?? Random.Shared.Next(1_000_000), line.GetValue(Count));
        // An omitted --jobs is null, and null < 1 is false, so it passes.
        if (count < 1 || line.GetValue(Jobs) < 1) throw new UsageException("--count and --jobs must be above 0.");
        var trial = OnlineOptions.Read(line);
        var inWindow = line.GetValue(CommonOptions.Window);
        // An online duel keeps two clients busy.
        var cores = trial is null ? Environment.ProcessorCount : Math.Max(1, Environment.ProcessorCount / 2);
        // Ten fights on eight cores give 10 / 4 = 2 jobs, and a single fight gives 0, which is
        // raised to 1. The check above keeps the upper limit at 1 or more, as Clamp throws when it
        // lies below the lower one.
        var jobs = inWindow ? 1 : Math.Clamp(count / FightsWorthAProcess, 1, line.GetValue(Jobs) ?? cores);
        // The division rounds up, so there are never more shares than jobs, but there may be
        // fewer: 25 fights for 6 jobs make chunks of (25 + 5) / 6 = 5 and thus 5 shares. That's
        // why the helpers are counted by shares and not by jobs.
        var shares = Enumerable.Range(first, count).Chunk((count + jobs - 1) / jobs).ToList();
        // ToList starts the helpers now. Without it the lazy query would start them only when it
        // is read, after this process had played its own share.
        var helpers = shares.Skip(1).Select(seeds => StartHelper(line, seeds)).ToList();
        if (trial is not null) OnlineDuel.Host(trial, plan, shares[0]);
        else foreach (var seed in shares[0].TakeWhile(static _ => !App.Quitting)) await Play(game, plan, seed, inWindow);
        OwnProgram.AwaitHelpers(helpers);
    }

    static async Task Play(GameHost game, DuelPlan plan, int seed, bool inWindow)
    {
        // Seconds that the window shows the end of a fight.
        const double DeathShow = 5;
        // The game counts errors over its whole run, so the difference to this number is what the
        // one fight caused.
        var errors = game.Errors;
        var (left, right) = plan.Draw(seed);
        var duel = new Duel(left, right, seed, plan.Type);
        // A headless fight is normally over after this call, and the loop below then has nothing
        // to wait for. In the window the loop lets the fight go on frame by frame.
        if (!inWindow) duel.PlayHeadless();
        while (!duel.IsOver && !App.Quitting) await game.Frame;
        // A fight cut short by quitting prints no line, as its numbers would pass for a result.
        if (App.Quitting) return;
        if (duel.Result is null) Log.Error($"The fight of seed {seed} didn't end.");
        // Without a result the line still appears, with "draw" as the winner and zeros for times
        // and health. The seed in it repeats the fight, given the same options.
        FightCommands.Print(new
        {
            Seed = seed, Left = left.Hero, Right = right.Hero, LeftSkills = left.SkillIds, RightSkills = right.SkillIds,
            LeftParts = left.PartIds, RightParts = right.PartIds,
            Winner = duel.Result?.Winner switch { TeamType.Left => "left", TeamType.Right => "right", _ => "draw" },
            duel.Goals,
            KnockOut = duel.Result is { KnockOut: true },
            Seconds = Math.Round(duel.Result?.Seconds ?? 0, 2),
            RealSeconds = Math.Round(duel.Result?.RealSeconds ?? 0, 2),
            duel.Casts,
            Harm = Rounded(duel.Harm),
            HeroHarm = Rounded(duel.HeroHarm),
            Errors = game.Errors - errors,
            Levels = new[] { left.Difficulty, right.Difficulty },
            HeroLevel = left.Level,
            Health = new[] { Math.Round(duel.Result?.LeftHealth ?? 0, 2), Math.Round(duel.Result?.RightHealth ?? 0, 2) },
        });
        // Only the window waits here; a headless run goes straight on to the next seed.
        var end = Time.UnscaledNow + DeathShow;
        while (inWindow && Time.UnscaledNow < end && !App.Quitting) await game.Frame;
    }

    static Dictionary<string, float> Rounded(IDictionary<string, float> harm) =>
        harm.ToDictionary(static source => source.Key, static source => MathF.Round(source.Value));

    /// <summary>
    /// A share is a run of consecutive seeds, so its first seed and its length describe it fully:
    /// seeds 105 to 109 become --seed 105 --count 5. One job keeps the helper from splitting its
    /// share again. --window needn't be passed on, because with it there is one job and hence no
    /// helper.
    /// </summary>
    static Process StartHelper(ParseResult line, int[] seeds)
    {
        Option[] passed = [Left, Right, Levels, Type, .. OnlineOptions.All];
        return OwnProgram.StartHelper(["duel"],
        [
            (CommonOptions.Seed.Name, seeds[0]), (Count.Name, seeds.Length), (Jobs.Name, 1),
            .. passed.Select(option => (option.Name, line.GetResult(option)?.GetValueOrDefault<object>())),
        ]);
    }

    static DuelPlan PlanOf(ParseResult line)
    {
        // "6,1" gives the left side 6 and the right side 1. Without --levels both are null, which
        // leaves them to the draw.
        int?[] levels = line.GetValue(Levels) is { } text ? Array.ConvertAll(text.Split(','), Level) : [null, null];
        if (levels.Length != 2) throw new UsageException("--levels takes two levels, such as 6,1.");
        var type = line.GetValue(Type) ?? Types[0];
        // The servers' types are accepted only together with --online. Without --type the first of
        // Types is taken either way.
        string[] types = line.GetValue(OnlineOptions.Online) ? [.. Types, .. OnlineTypes] : Types;
        if (!types.Contains(type)) throw new UsageException($"A duel can't be of the type {type}. Types: {string.Join(", ", types)}");
        return new(WishOf(line.GetValue(Left), levels[0]), WishOf(line.GetValue(Right), levels[1])) { Type = type };

        // One bad word ends the command, since this throws from within ConvertAll. The limits
        // belong to the range.
        static int? Level(string word) => int.TryParse(word, out var level) && level is >= AILevelOfDifficulty.MinLevel and <= AILevelOfDifficulty.MaxLevel
            ? level
            : throw new UsageException($"There is no level {word}. Levels: {AILevelOfDifficulty.MinLevel} to {AILevelOfDifficulty.MaxLevel}");
    }

    /// <summary>
    /// "7:1,2" gives hero 7 with the skills 1 and 2, and "7" leaves the deck empty, so that the
    /// skills stay null and are drawn. Split returns at least one part, so the first pattern fails
    /// only when the side wasn't given at all; then just the difficulty is fixed. Known refuses ids
    /// that the content lacks.
    /// </summary>
    static DuelPlan.Wish WishOf(string? side, int? difficulty)
    {
        if (side?.Split(':', 2) is not [var hero, .. var deck]) return new(Difficulty: difficulty);
        var skills = deck is [var ids] ? Array.ConvertAll(ids.Split(','), static id => FightCommands.Known(id, ParadeEntry.Kinds.Skill)) : null;
        return new(FightCommands.Known(hero, ParadeEntry.Kinds.Hero), skills, difficulty);
    }
}
