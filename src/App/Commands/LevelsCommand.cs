/*
 * Plays levels with a computer player and prints a line of JSON for each fight. LevelsOf turns the
 * words of the command line into pairs of kind and id, and PlayAll shares out either the levels or
 * the seeds among this process and helpers that run the same command. Play starts one trial and
 * drives it to its end, through RunTo when headless and frame by frame in the window. In both
 * cases the player's Think must be called again and again while the level runs, or he does
 * nothing.
 */
using System.CommandLine;
using System.Diagnostics;
using Keepfall.ContentBuilder;
using Keepfall.Driving;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.Levels;
using Keepfall.LocalServer;

namespace Keepfall.Commands;

static class LevelsCommand
{
    /// <summary>Seconds of play after which a level counts as hanging.</summary>
    const double Longest = 1000;

    /// <summary>
    /// Must stand above Levels, whose description contains it: static fields are initialized from
    /// top to bottom, and further down it would still be null there.
    /// </summary>
    static readonly string Kinds = string.Join(", ", LevelKind.All.Select(static kind => kind.Name));

    static readonly Argument<string[]> Levels = new("KIND|ID")
    {
        Description = $"A kind ({Kinds}), which may be followed by ids of its levels, such as castle 1 5. All without any.", Arity = ArgumentArity.ZeroOrMore,
    };

    static readonly Option<int> Count =
        new("--count") { Description = "Fights for each level, from --seed upwards.", HelpName = "N", DefaultValueFactory = _ => 1 };

    static readonly Option<int?> Jobs = new("--jobs") { Description = "Upper limit of fights at once. By default one per core.", HelpName = "N" };

    static readonly Option<float> Effort = new("--effort")
    {
        Description = "In the castle challenge: the share of the energy that the player uses. An ordinary one uses half; with 0 he builds nothing.",
        HelpName = "0..1", DefaultValueFactory = _ => .5f,
    };

    static readonly Option<bool> Bare = new("--bare") { Description = "The same as --effort 0." };

    static readonly Option<int> Ahead =
        new("--ahead") { Description = "Levels that the player is above what is recommended; below it with a minus.", HelpName = "N" };

    static readonly Option<string> Shots = new("--shots") { Description = "Saves pictures ID-SECONDS.png of each fight.", HelpName = "DIR" };

    static readonly Option<float[]> At = new("--at")
    {
        Description = "When to take the pictures.", HelpName = "SECONDS", AllowMultipleArgumentsPerToken = true, DefaultValueFactory = static _ => [5, 10, 20],
    };

    public static Command Create()
    {
        var command = new Command("levels", "Plays levels with a computer player of the recommended strength; a line of JSON a fight.")
        {
            Levels, Count, Jobs, Effort, Bare, Ahead, Shots, At, CommonOptions.Window,
        };
        command.SetAction(static line => FightCommands.Run(line, game => PlayAll(game, line)));
        return command;
    }

    /// <summary>A process has only one world, so the other cores get processes of their own, each with a share of the levels or of the seeds.</summary>
    static async Task PlayAll(GameHost game, ParseResult line)
    {
        var levels = LevelsOf(line.GetValue(Levels) ?? []);
        var (first, count) = (line.GetValue(CommonOptions.Seed) ?? Random.Shared.Next(1_000_000), line.GetValue(Count));
        if (count < 1 || line.GetValue(Jobs) < 1) throw new UsageException("--count and --jobs must be above 0.");
        // Tests the option itself, so it also refuses a bad --effort that --bare would override.
        if (line.GetValue(Effort) is < 0 or > 1) throw new UsageException("--effort must lie between 0 and 1.");
        var shown = line.GetValue(CommonOptions.Window) || line.GetValue(Shots) is not null;
        // Helpers are given neither --window nor --shots, so a run that shows something has to
        // stay in this process.
        var jobs = shown ? 1 : line.GetValue(Jobs) ?? Environment.ProcessorCount;
        // With 10 levels and 4 jobs the levels are dealt out in turn, the first job getting those
        // at 0, 4 and 8. With 3 levels, 8 jobs and 20 seeds each share has all levels and up to
        // (20 + 7) / 8 = 3 seeds, which makes 7 shares. The comparison also keeps a share from
        // having no levels: a helper that is started without any would play them all.
        var perLevel = levels.Count >= jobs;
        var shares = perLevel
            ? Enumerable.Range(0, jobs).Select(job => (Levels: levels.Where((_, i) => i % jobs == job).ToList(), First: first, Count: count)).ToList()
            : Enumerable.Range(first, count).Chunk((count + jobs - 1) / jobs).Select(seeds => (Levels: levels, First: seeds[0], Count: seeds.Length)).ToList();
        // Each id follows the name of its kind, as the same id may exist in several kinds. --bare
        // is already part of the effort that is passed on.
        var helpers = shares.Skip(1).Select(share => OwnProgram.StartHelper(
            ["levels", .. share.Levels.SelectMany(static level => new[] { level.Kind.Name, $"{level.Id}" })],
            [(CommonOptions.Seed.Name, share.First), (Count.Name, share.Count), (Jobs.Name, 1), (Effort.Name, EffortOf(line)),
                (Ahead.Name, line.GetValue(Ahead))])).ToList();
        foreach (var (kind, id) in shares[0].Levels)
            for (var seed = shares[0].First; seed < shares[0].First + shares[0].Count && !App.Quitting; seed++) await Play(game, line, kind, id, seed);
        OwnProgram.AwaitHelpers(helpers);
    }

    /// <summary>Sequences of neighbouring seeds are alike, and so would be their fights.</summary>
    static int Scatter(int seed)
    {
        // The products wrap around at 32 bits, and the shifts carry high bits back into the low
        // ones, so that seeds such as 1 and 2 end far apart. The last shift to the right clears
        // the sign bit, which keeps the result from being negative.
        var mixed = (uint)seed * 0x9E3779B9;
        mixed = (mixed ^ mixed >> 15) * 0x85EBCA77;
        return (int)((mixed ^ mixed >> 13) >> 1);
    }

    static float EffortOf(ParseResult line) => line.GetValue(Bare) ? 0 : line.GetValue(Effort);

    static async Task Play(GameHost game, ParseResult line, LevelKind kind, int id, int seed)
    {
        Tables.Open(ProjectContent.Bundles);
        var errors = game.Errors;
        var watch = Stopwatch.StartNew();
        // The level gets the scattered seed, but the printed line has the plain one, which can be
        // given to --seed again.
        var trial = kind.Start(id, Scatter(seed), new(EffortOf(line), line.GetValue(Ahead)));
        if (line.GetValue(Shots) is { } folder)
        {
            // All pictures come from the same fight, which can't go back, so the times are sorted
            // first. Once the level is over, RunTo returns false and the later times get no
            // picture.
            foreach (var time in line.GetValue(At)!.Order())
                if (RunTo(trial, time)) game.SavePicture($"{Path.Combine(Path.GetFullPath(folder), $"{id}")}-{time}.png");
        }
        // No fight reaches this time, so the run stops only when the level is over or hangs. The
        // loop below is then passed over; in the window it carries on from the last picture.
        if (!line.GetValue(CommonOptions.Window)) RunTo(trial, double.MaxValue);
        while (!trial.IsOver && !App.Quitting)
        {
            trial.Think();
            await game.Frame;
        }
        if (App.Quitting) return;
        FightCommands.Print(new
        {
            Kind = kind.Name, Id = id, Seed = seed, Won = trial.IsWon,
            Seconds = Math.Round(trial.Seconds, 2),
            RealSeconds = Math.Round(watch.Elapsed.TotalSeconds, 2),
            trial.Details,
            Errors = game.Errors - errors,
        });
    }

    /// <summary>Plays until a fight time. False when the level ends before; one that hangs is ended with an error.</summary>
    static bool RunTo(LevelTrial trial, double seconds)
    {
        // The condition does work too: each time it is asked, the player thinks first, and then
        // the level is checked.
        var arrived = HeadlessFight.RunUntil(() =>
        {
            trial.Think();
            return trial.IsOver || trial.Seconds >= seconds;
        }, Longest);
        if (!arrived) throw new StepFailedException($"A level didn't end within {Longest} s.");
        return !trial.IsOver;
    }

    /// <summary>
    /// "castle 1 5" gives two levels of the castle, and "castle" alone all of them. A kind stays in
    /// force for the numbers after it, until the next kind.
    /// </summary>
    static List<(LevelKind Kind, int Id)> LevelsOf(string[] words)
    {
        if (words is []) return [.. LevelKind.All.SelectMany(static kind => kind.Ids.Select(id => (kind, id)))];
        List<(LevelKind, int)> levels = [];
        LevelKind? current = null;
        foreach (var (index, word) in words.Index())
        {
            if (int.TryParse(word, out var id))
            {
                // A number without a kind goes to the first kind that has such an id. If none has
                // it, the first kind of all stands in, only so that the next line can name it in
                // the error.
                var kind = current ?? LevelKind.All.FirstOrDefault(kind => kind.Ids.Contains(id)) ?? LevelKind.All[0];
                if (!kind.Ids.Contains(id)) throw new UsageException($"There is no {kind.Name} level {id}. Levels: {string.Join(", ", kind.Ids)}");
                levels.Add((kind, id));
                continue;
            }
            current = LevelKind.All.FirstOrDefault(kind => kind.Name == word) ?? throw new UsageException($"There is no kind of level {word}. Kinds: {Kinds}");
            // Looks one word ahead: only a kind with no number behind it stands for all its
            // levels. Past the last word this is null, which is no number either.
            if (!int.TryParse(words.ElementAtOrDefault(index + 1), out _)) levels.AddRange(current.Ids.Select(id => (current, id)));
        }
        // A level that was named twice, such as by "castle 1 castle", is played once for each
        // seed.
        return [.. levels.Distinct()];
    }
}
