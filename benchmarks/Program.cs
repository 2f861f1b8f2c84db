/*
 * Runs the chosen benchmarks one after another and prints name, ratio and limit for each. Some
 * benchmarks start this same program again with special arguments, and those runs are handled
 * first and leave early. Otherwise the arguments choose entries of the table by the start of their
 * names. Each chosen one is made after a world reset, measured either as an IFigure or as an
 * IComparison through Cost.Compare, and disposed before the next. The exit code is 0 when all
 * limits hold, 1 when one is missed and 2 when no name matches.
 */
using System.Globalization;
using Keepfall.Bench;
using Keepfall.Engine;
using Keepfall.Game;

// As the launcher sets it.
QelStreamReader.heightInt = false;
// Home opens here without a login.
MainUIManager.enterPlayer = static () => SamplePlayer.Enter();
// Each of these returns false unless the arguments are its own, and the first that returns true
// ends the chain. They have to come before the choice below, which would take such arguments for
// names of benchmarks.
if (FirstPicture.Show(args) || TapToHome.Play(args) || TapToFight.Play(args) || ResidentMemory.Play(args)
    || MapOpening.Play(args) || ChatToMany.Listen(args) || Stranger.Play(args) || BoutFrame.Play(args)) return Environment.ExitCode;

// Each is made when its turn comes, in a clean world, so that none carries the weight of the others.
var all = new Dictionary<string, Func<object>>
{
    ["data-write"] = static () => new WriteTable(),
    ["data-read"] = static () => new ReadTable(),
    ["server-calls"] = static () => new ServerCalls(),
    ["saved-call"] = static () => new SavedCall(),
    ["saved-call-growth"] = static () => new SavedCallGrowth(),
    ["duel-end"] = static () => new DuelEnd(),
    ["ranking-pages"] = static () => new RankingPages(),
    ["guild-suggestions"] = static () => new GuildSuggestions(),
    ["relay-batch"] = static () => new RelayBatch(),
    ["relay-rooms"] = static () => new ManyRooms(),
    ["empty-arenas"] = static () => new EmptyArenas(),
    ["chat-to-many"] = static () => new ChatToMany(),
    ["siege"] = static () => new Siege(),
    ["clock-step"] = static () => new WaitingRoutines(),
    ["trees-step"] = static () => new RunningTrees(),
    ["formula"] = static () => new Formula(),
    ["many-units"] = static () => new ManyUnits(),
    ["copy-rows"] = static () => new CopyRows(),
    ["long-list"] = static () => new LongList(),
    ["castle-drag"] = static () => new CastleDrag(),
    ["skill-list-bytes"] = static () => new SkillList(),
    ["guide-frame"] = static () => new GuideFrame(),
    ["arena-frame"] = static () => new ArenaFrame(),
    ["bout-frame"] = static () => new BoutFrame(),
    ["exploration-map"] = static () => new ExplorationScroll(),
    ["expedition-mist"] = static () => new ExpeditionMist(),
    ["expedition-map"] = static () => new ExpeditionScroll(),
    ["shared-castles"] = static () => new SharedCastleList(),
    ["config-fill"] = static () => new FillTables(),
    ["units-step"] = static () => new UnitsStep(),
    ["units-growth"] = static () => new UnitsGrowth(),
    ["arrows-step"] = static () => new ArrowsStep(),
    ["arrows-growth"] = static () => new ArrowsGrowth(),
    ["whole-fight"] = static () => new WholeFight(),
    ["catch-up"] = static () => new CatchUp(),
    ["plan-path"] = static () => new PlanPath(),
    ["fights-in-a-row"] = static () => new FightsInARow(),
    ["fight-frame"] = static () => new FightFrame(static () => ShownDuel.Start(seed: 3)),
    ["fight-frame-bytes"] = static () => new FrameBytes(static () => ShownDuel.Start(seed: 3)),
    ["full-castles-step"] = static () => new FightStep(HeavyFight.FullCastles),
    ["full-castles-frame"] = static () => new FightFrame(HeavyFight.FullCastles),
    ["full-castles-bytes"] = static () => new FrameBytes(HeavyFight.FullCastles),
    ["costly-skills-step"] = static () => new FightStep(HeavyFight.CostliestSkills),
    ["costly-skills-frame"] = static () => new FightFrame(HeavyFight.CostliestSkills),
    ["monsters-step"] = static () => new FightStep(HeavyFight.ManyMonsters),
    ["roads-step"] = static () => new FightStep(HeavyFight.CrowdedRoads),
    ["raid-step"] = static () => new FightStep(HeavyFight.Raid),
    ["ball-game-step"] = static () => new FightStep(HeavyFight.BallGame),
    ["monsters-step-bytes"] = static () => new MonsterStepBytes(),
    ["slowest-frame"] = static () => new SlowestFrame(),
    ["flooded-frame"] = static () => new FloodedFrame(),
    ["home-frame"] = static () => new HomeFrame(),
    ["home-frame-bytes"] = static () => new FrameBytes(HomeFrame.Open),
    ["bundle-size"] = static () => new BundleSize(),
    ["content-megabytes"] = static () => new ContentSize(),
    ["resident-memory"] = static () => new ResidentMemory(),
    ["first-picture"] = static () => new FirstPicture(),
    ["tap-to-home"] = static () => new TapToHome(),
    ["tap-to-fight"] = static () => new TapToFight(),
    ["open-chat"] = static () => new OpenChat(),
    ["map-opening"] = static () => new MapOpening(),
    ["open-dialog"] = static () => new OpenDialog(),
    // Last: it ends the game that it starts.
    ["second-opening"] = static () => new SecondOpening(),
};

// Without arguments everything runs. An argument matches by prefix and case: "units" chooses
// units-step and units-growth, and "saved-call" also brings saved-call-growth. The order is that
// of the table, not of the arguments, and a name that matches twice still runs once.
var chosen = all.Where(comparison => args.Length == 0 || args.Any(start => comparison.Key.StartsWith(start, StringComparison.Ordinal))).ToList();
if (chosen.Count == 0)
{
    Console.Error.WriteLine($"No such comparison. There are: {string.Join(", ", all.Keys)}");
    return 2;
}
var missed = false;
// The snapshot is taken once, after the static settings at the top and before the first benchmark
// is made, so what a benchmark changes later isn't part of it.
World.OnReset(StaticFields.Snapshot(GameCode.Assemblies));
foreach (var (name, make) in chosen)
{
    World.Reset();
    var made = make();
    // Null for a benchmark that needs no cleaning up, which using allows. The disposal comes at
    // the end of this turn of the loop, also after the continue below, and so before the next
    // reset.
    using var ends = made as IDisposable;
    if (made is IFigure figure)
    {
        Print(name, figure.Measure(), figure.Limit);
        continue;
    }
    var comparison = (IComparison)made;
    var (ours, theirs) = Cost.Compare(comparison);
    Print(name, ours.Seconds / theirs.Seconds, comparison.Limit);
    // Memory is a second result with its own line and limit, and can miss on its own. Ours without
    // any allocation counts as 0, because zero bytes against zero would give no usable ratio.
    if (comparison.BytesLimit is { } limit)
        Print(name + "-bytes", ours.Bytes == 0 ? 0 : ours.Bytes / theirs.Bytes, limit);
}
return missed ? 1 : 0;

void Print(string name, double ratio, double limit)
{
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name} {ratio:0.00} {limit:0.##}"));
    // Compares the unrounded ratio: 1.204 against 1.2 is printed as 1.20 and still misses. The
    // negated form also counts NaN as missed, which ratio > limit would let pass. A miss doesn't
    // stop the run, it only changes the exit code.
    missed |= !(ratio <= limit);
}
