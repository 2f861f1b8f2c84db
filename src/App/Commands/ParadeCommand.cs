/*
 * Shows the game's entries in staged fights and reports what each does, in one of three ways. Show
 * plays each entry, prints its effects and can save pictures or replay it in the window; Disturb
 * interrupts each again and again and collects what is left behind; Try sets cards and parts
 * against the opponents of a mode, shared among processes. All three get their entries from
 * ActsOf, which reads and checks the options and makes one ParadeAct for each entry.
 */
using System.CommandLine;
using Keepfall.Driving;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.Levels;

namespace Keepfall.Commands;

static class ParadeCommand
{
    const string Help = """
        Shows every hero, skill, castle part, scene unit and monster in a real fight, and prints a line of JSON for each.
        "did" is what differs from the same scene without it: negative harm was prevented, positions are the furthest shift.
        """;

    static readonly Argument<string[]> Ids =
        new("ID") { Description = "Ids, ranges such as 30000-30999, or hero, skill, part, scene, monster. All without any." };

    static readonly Option<string> Shots = new("--shots") { Description = "Saves a sheet of pictures ID.png for each.", HelpName = "DIR" };

    static readonly Option<string> Aim = new("--aim")
    {
        Description = "Where skills are aimed. By default each aim is tried in turn until the skill does something.",
        HelpName = "hero|servant|wall|ally|helper|X,Y",
    };

    static readonly Option<float?> Seconds = new("--seconds") { Description = "Plays for this long, instead of until nothing more happens.", HelpName = "N" };

    static readonly Option<float> Cast = new("--cast")
    {
        Description = "When skills are cast; at 2.8 the hero is under fire.", HelpName = "SECONDS", DefaultValueFactory = _ => ParadeAct.Early,
    };

    static readonly Option<float[]> At = new("--at")
    {
        Description = "When to take the pictures.", HelpName = "SECONDS", AllowMultipleArgumentsPerToken = true,
    };

    static readonly Option<int> Level = new("--level") { Description = "Of heroes and cards.", HelpName = "N", DefaultValueFactory = _ => 1 };

    static readonly Option<int?> Caster = new("--hero") { Description = "Who casts the cards.", HelpName = "ID" };

    static readonly Option<bool> Mirrored = new("--mirrored") { Description = "As the player on the right side sees it." };

    static readonly Option<bool> Sides = new("--sides") { Description = "Plays each from both sides; \"differs\" says what came out differently." };

    static readonly Option<int?> Interrupt = new("--interrupt")
    {
        Description = "Instead interrupts each N times, and prints what that left behind; 16 covers all interruptions from both sides. Skips scene units.",
        HelpName = "N",
    };

    static readonly Option<int> First = new("--first") { Description = "The number of the first interruption, to repeat one.", HelpName = "N" };

    static readonly Option<string> Mode = new("--mode")
    {
        Description = "Instead tries cards and parts against the opponents of a mode, and prints what their own units do there.",
        HelpName = string.Join('|', ParadeMode.All.Select(static mode => mode.Name)),
    };

    static readonly Option<int?> Jobs = new("--jobs") { Description = "With --mode: upper limit of fights at once. By default one per core.", HelpName = "N" };

    public static Command Create()
    {
        var command = new Command("parade", Help)
        {
            Ids, Shots, Aim, Cast, Seconds, At, Level, Caster, Mirrored, Sides, Interrupt, First, Mode, Jobs, CommonOptions.Window,
        };
        // If both are given, --mode wins over --interrupt.
        command.SetAction(static line => FightCommands.Run(line, game =>
            line.GetValue(Mode) is { } mode ? Try(game, line, mode) : line.GetValue(Interrupt) is { } count ? Disturb(line, count) : Show(game, line)));
        return command;
    }

    static async Task Show(GameHost game, ParseResult line)
    {
        var parade = new Parade();
        foreach (var act in ActsOf(line))
        {
            // Monsters have a scene and a sheet of their own. They are passed over by the rest of
            // the loop and so aren't played in the window.
            if (act.Entry.Kind == ParadeEntry.Kinds.Monster)
            {
                FightCommands.Unseen(() => ShowMonster(game, act, line.GetValue(Shots)));
                continue;
            }
            // This run only measures, so it stays out of sight even with --window; the visible one
            // follows below, once the report is there.
            var report = FightCommands.Unseen(() => parade.Show(act));
            // The moments are numbers of pages in the report. Without --at they are chosen from
            // the report itself.
            var moments = line.GetValue(At) is { Length: > 0 } times ? ParadeSheet.PagesAt(report, times) : ParadeSheet.Moments(report);
            var folder = line.GetValue(Shots);
            if (folder is not null)
                FightCommands.Unseen(() => ParadeSheet.Save(game, report, moments, Path.Combine(Path.GetFullPath(folder), $"{act.Entry.Id}.png")));
            // The serializer leaves out nulls, so Differs appears only with --sides, CastAt only
            // for skills and PicturesAt only with --shots. A page times the beat is its time in
            // seconds.
            FightCommands.Print(new
            {
                act.Entry.Id, Kind = $"{act.Entry.Kind}".ToLowerInvariant(), act.Entry.Name, report.Units, report.Scripts, report.Did, report.Errors,
                Differs = report.Act.BothSides ? report.Differs : null,
                report.Act.Aim,
                CastAt = act.Entry.Kind == ParadeEntry.Kinds.Skill ? report.Act.CastTime : (float?)null,
                Seconds = Math.Round(report.Seconds, 1),
                PicturesAt = folder is null ? null : moments.ConvertAll(static page => Math.Round(page * ParadeScene.Beat, 2)),
            });
            if (!line.GetValue(CommonOptions.Window)) continue;
            // The act is staged a second time, now from the report's act, and goes on until it has
            // as many pages as the report has entries in Focus. Only building the scene is unseen;
            // the frames after it are shown.
            var scene = FightCommands.Unseen(() => new ParadeScene(report.Act));
            while (scene.Pages.Count < report.Focus.Count && !App.Quitting) await game.Frame;
            if (App.Quitting) return;
        }
    }

    /// <summary>A monster's sheet has all its animations, each at its middle.</summary>
    static bool ShowMonster(GameHost game, ParadeAct act, string? folder)
    {
        // The game's count runs on from one entry to the next, so only the difference belongs to
        // this monster.
        var errors = game.Errors;
        var scene = new MonsterScene(act.Entry.Id, act.Level, act.Seed).Play();
        if (folder is not null) MonsterSheet.Save(game, scene, Path.Combine(Path.GetFullPath(folder), $"{act.Entry.Id}.png"));
        FightCommands.Print(new { act.Entry.Id, Kind = "monster", act.Entry.Name, scene.Animations, scene.Made, scene.Harm, Errors = game.Errors - errors });
        // The value means nothing. Unseen takes a function with a result, and this makes the
        // method one.
        return true;
    }

    static Task Disturb(ParseResult line, int count)
    {
        // Counts entries and not interruptions: a card with five faults adds one.
        var failed = 0;
        foreach (var act in ActsOf(line).Where(static act => act.Entry.Kind is not (ParadeEntry.Kinds.Scene or ParadeEntry.Kinds.Monster)))
        {
            // The numbers run upwards from --first: --first 5 --interrupt 16 tries 5 to 20. A
            // negative count becomes 0, as Range would throw, and then nothing is tried. The name
            // of the interruption stands before what it left, so that it can be found again.
            List<string> faults =
            [
                .. from number in Enumerable.Range(line.GetValue(First), Math.Max(0, count))
                   let interruption = new Interruption(act, number)
                   let left = FightCommands.Unseen(interruption.Run)
                   where left.Count > 0
                   select $"{interruption}: {string.Join("; ", left)}",
            ];
            // An entry without faults gets its line too, with an empty list.
            FightCommands.Print(new { act.Entry.Id, act.Entry.Name, Interruptions = count, Faults = faults });
            if (faults.Count > 0) failed++;
        }
        // Thrown only after the last entry, so one failure doesn't hide those behind it, yet the
        // command still fails.
        return failed == 0 ? Task.CompletedTask : throw new StepFailedException($"{failed} of them left something behind.");
    }

    /// <summary>A process has only one world, so the other cores get processes of their own, each with a share of the entries.</summary>
    static Task Try(GameHost game, ParseResult line, string name)
    {
        var mode = ParadeMode.All.FirstOrDefault(mode => mode.Name == name)
            ?? throw new UsageException($"There is no mode {name}. Modes: {string.Join(", ", ParadeMode.All.Select(static mode => mode.Name))}");
        // Entries that the mode has no use for are dropped here, before the sharing, so that the
        // shares come out even.
        var entries = ActsOf(line).Select(static act => act.Entry).Where(mode.Has).ToList();
        var seed = line.GetValue(CommonOptions.Seed) ?? 1;
        // Five entries on eight cores give 5 jobs. No job may be left without entries, because a
        // helper started without ids would take all there are. The inner Max keeps the upper limit
        // at 1 when there are no entries, where Clamp would throw; this process then has an empty
        // share.
        var jobs = Math.Clamp(line.GetValue(Jobs) ?? Environment.ProcessorCount, 1, Math.Max(1, entries.Count));
        // Job 0 is this process, so the helpers start at 1. Each gets its ids spelled out, and one
        // job, so that it starts no helpers itself.
        var helpers = Enumerable.Range(1, jobs - 1).Select(job => OwnProgram.StartHelper(
            ["parade", .. ShareOf(job).Select(static entry => $"{entry.Id}")], (Mode.Name, name), (Jobs.Name, 1), (CommonOptions.Seed.Name, seed))).ToList();
        try
        {
            new ParadeModes(mode, seed).Show(game, ShareOf(0));
        }
        finally
        {
            // The helpers are awaited even if this process fails in its own share.
            OwnProgram.AwaitHelpers(helpers);
        }
        return Task.CompletedTask;

        // Deals the entries out in turn: of 7 entries for 3 jobs, job 0 gets those at 0, 3 and 6,
        // job 1 those at 1 and 4, job 2 those at 2 and 5.
        IEnumerable<ParadeEntry> ShareOf(int job) => entries.Where((_, i) => i % jobs == job);
    }

    static List<ParadeAct> ActsOf(ParseResult line)
    {
        // Ids may be separated by spaces or by commas, and each word may stand for several
        // entries, as a range or a kind does.
        var entries = line.GetValue(Ids) is { Length: > 0 } words ? words.SelectMany(static word => word.Split(',')).SelectMany(Named) : ParadeEntry.All();
        var aim = line.GetValue(Aim);
        // Null means that no aim was given, which is allowed. Anything else must be a known name
        // or parse as a point.
        if (aim is not null && !ParadeAct.Aims.Contains(aim) && ParadeAct.PointOf(aim) is null)
            throw new UsageException($"--aim {aim} is neither a point such as 3,-1 nor one of: {string.Join(", ", ParadeAct.Aims)}");
        // An omitted --seconds is null, which doesn't match <= 0, and so remains "until nothing
        // more happens".
        if (line.GetValue(Seconds) is <= 0 || line.GetValue(Level) < 1) throw new UsageException("--seconds and --level must be above 0.");
        // Goes through Known so that an id which is no hero's ends the command with the list of
        // heroes.
        var caster = line.GetValue(Caster) is { } hero ? FightCommands.Known($"{hero}", ParadeEntry.Kinds.Hero) : ParadeAct.UsualCaster;
        // Distinct keeps an entry from being played twice when words overlap, such as an id and a
        // range around it. The seed is 1 unless given, so repeated runs start alike.
        return
        [
            .. entries.Distinct().Select(entry => new ParadeAct(entry)
            {
                Aim = aim,
                CastTime = line.GetValue(Cast),
                Seconds = line.GetValue(Seconds),
                Level = line.GetValue(Level),
                Caster = caster,
                Mirrored = line.GetValue(Mirrored),
                BothSides = line.GetValue(Sides),
                Seed = line.GetValue(CommonOptions.Seed) ?? 1,
            }),
        ];
    }

    /// <summary>
    /// A word that matches nothing ends the whole command instead of being skipped, and the message
    /// lists the ids of every kind.
    /// </summary>
    static List<ParadeEntry> Named(string word) => ParadeEntry.Named(word) is { Count: > 0 } entries
        ? entries
        : throw new UsageException(
            $"There is no hero, skill or castle part {word}.\n{string.Join('\n', Enum.GetValues<ParadeEntry.Kinds>().Select(FightCommands.List))}");
}
