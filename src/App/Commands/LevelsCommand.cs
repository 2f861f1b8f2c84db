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
    static readonly Argument<string[]> Levels = new("KIND|ID") { Description = "wave, or ids of levels such as 101. All without any.", Arity = ArgumentArity.ZeroOrMore };

    static readonly Option<int> Count = new("--count") { Description = "Fights for each level, from --seed upwards.", HelpName = "N", DefaultValueFactory = _ => 1 };

    static readonly Option<int?> Jobs = new("--jobs") { Description = "Upper limit of fights at once. By default one per core.", HelpName = "N" };

    static readonly Option<string> Shots = new("--shots") { Description = "Saves pictures ID-SECONDS.png of each fight.", HelpName = "DIR" };

    static readonly Option<float[]> At = new("--at")
    {
        Description = "When to take the pictures.", HelpName = "SECONDS", AllowMultipleArgumentsPerToken = true, DefaultValueFactory = static _ => [5, 10, 20],
    };

    public static Command Create()
    {
        var command = new Command("levels", "Plays levels with a computer hero of the recommended strength; a line of JSON a fight.")
        {
            Levels, Count, Jobs, Shots, At, CommonOptions.Window,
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
        var shown = line.GetValue(CommonOptions.Window) || line.GetValue(Shots) is not null;
        var jobs = shown ? 1 : line.GetValue(Jobs) ?? Environment.ProcessorCount;
        var perLevel = levels.Count >= jobs;
        var shares = perLevel
            ? Enumerable.Range(0, jobs).Select(job => (Ids: levels.Where((_, i) => i % jobs == job).ToList(), First: first, Count: count)).ToList()
            : Enumerable.Range(first, count).Chunk((count + jobs - 1) / jobs).Select(seeds => (Ids: levels, First: seeds[0], Count: seeds.Length)).ToList();
        var helpers = shares.Skip(1).Select(static share => OwnProgram.StartHelper(
            ["levels", .. share.Ids.Select(static id => $"{id}")],
            [(CommonOptions.Seed.Name, share.First), (Count.Name, share.Count), (Jobs.Name, 1)])).ToList();
        foreach (var id in shares[0].Ids)
            for (var seed = shares[0].First; seed < shares[0].First + shares[0].Count && !App.Quitting; seed++) await Play(game, line, id, seed);
        OwnProgram.AwaitHelpers(helpers);
    }

    static async Task Play(GameHost game, ParseResult line, int id, int seed)
    {
        Tables.Open(ProjectContent.Bundles);
        var errors = game.Errors;
        var level = new LevelFight(LevelPlan.HeroFor(NewPveManager.GetPveData($"{id}")!), id, seed);
        if (line.GetValue(Shots) is { } folder) TakePictures(game, level, Path.Combine(Path.GetFullPath(folder), $"{id}"), line.GetValue(At)!);
        if (!line.GetValue(CommonOptions.Window)) level.PlayHeadless();
        while (!level.IsOver && !App.Quitting) await game.Frame;
        if (App.Quitting) return;
        if (level.Result is null) Log.Error($"Level {id} with the seed {seed} didn't end.");
        FightCommands.Print(new
        {
            Kind = "wave", Id = id, Seed = seed,
            Won = level.Result is { Won: true },
            Seconds = Math.Round(level.Result?.Seconds ?? 0, 2),
            RealSeconds = Math.Round(level.Result?.RealSeconds ?? 0, 2),
            Errors = game.Errors - errors,
        });
    }

    static void TakePictures(GameHost game, LevelFight level, string file, float[] times)
    {
        foreach (var time in times.Order())
        {
            HeadlessFight.RunUntil(() => level.IsOver || level.Seconds >= time, time + 60);
            if (level.IsOver) return;
            game.SavePicture($"{file}-{time}.png");
        }
    }

    static List<int> LevelsOf(string[] words)
    {
        var waves = GamePara.pve_guanka_conf.Keys.Where(static id => NewPveManager.GetPveData($"{id}") is { monsterDatas.Count: > 0 } && id < 1000).Order().ToList();
        if (words is []) return waves;
        return [.. words.SelectMany(word => word == "wave" ? waves
            : int.TryParse(word, out var id) && waves.Contains(id) ? [id]
            : throw new UsageException($"There is no level {word}. Levels: wave, {string.Join(", ", waves)}")).Distinct()];
    }
}
