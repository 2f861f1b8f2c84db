/*
 * Sets up training tasks that count what is destroyed or what remains of a castle. Bits in the
 * task choose the groups to watch: castle units are taken from the team's lists at the start,
 * while servants and shots made later are picked up through OnCreated. Destruction tasks count
 * upwards, whereas standing tasks begin with the number of pieces and lose one for each that
 * falls.
 */
namespace Keepfall.Game;

/// <summary>Tasks about what is destroyed, and what is left standing.</summary>
static class CastleTasks
{
    const string Base = "底座", Machine = "城堡插件";

    /// <summary>Bits that choose what is watched: the servants that the opponent makes, his castle, and his shots.</summary>
    const int Servants = 2, Castle = 4, Arrows = 8;

    /// <summary>The blocks and machines of a castle, without what it stands on.</summary>
    public static IEnumerable<NFHarmableUnit> PiecesOf(NFTeam team) => BlocksAndMachines(team).Where(static piece => !piece.tags!.HasTag(Base));

    /// <summary>The most that one cast of the skill has destroyed.</summary>
    public static void CheckSkillArrowDesUnit(TaskWatch watch)
    {
        // Kills per cast. If one cast destroys two units and the next three, the count goes 1, 2,
        // stays at 2 for the next two kills, and ends at 3.
        var casts = new Dictionary<int, int>();
        if (watch.Watches(Servants))
            watch.OnCreated(watch.Enemy, (made, unit) =>
            {
                if (made.type == typeof(NFServant)) watch.OnDestroyed(unit, Count);
            });
        if (watch.Watches(Castle)) WatchCastle(watch, Count);

        void Count(NFDestroyEvent end)
        {
            if (end.from is not { } destroyer || !watch.IsOfSkill(destroyer)) return;
            var cast = destroyer.createUnitParam?.createIndex ?? 0;
            casts[cast] = casts.GetValueOrDefault(cast) + 1;
            watch.Count = MathF.Max(watch.Count, casts[cast]);
        }
    }

    /// <summary>All that the skill has destroyed.</summary>
    public static void CheckSkillDesTargetUnit(TaskWatch watch)
    {
        if (watch.Watches(Servants) || watch.Watches(Arrows))
            watch.OnCreated(watch.Enemy, (made, unit) =>
            {
                // A unit that is neither servant nor arrow is tested with both bits together, 2 |
                // 8 = 10.
                var bit = made.type == typeof(NFServant) ? Servants : made.type == typeof(NFArrow) ? Arrows : Servants | Arrows;
                if (watch.Watches(bit)) watch.OnDestroyed(unit, Count);
            });
        if (watch.Watches(Castle)) WatchCastle(watch, Count);

        void Count(NFDestroyEvent end)
        {
            if (end.from is { } destroyer && watch.IsOfSkill(destroyer)) watch.Count++;
        }
    }

    public static void CheckDesTargetStage(TaskWatch watch)
    {
        // Pieces tagged as the base count here, unlike in the tasks that go through PiecesOf.
        foreach (var piece in BlocksAndMachines(watch.Enemy.team!)) watch.OnDestroyed(piece, _ => watch.Count++);
    }

    public static void CheckDefenceSelfCastle(TaskWatch watch) => CountStanding(watch, PiecesOf(watch.Own.team!));

    /// <summary>Parts of one kind.</summary>
    public static void CheckCastleStayCount(TaskWatch watch)
    {
        // The task names a part by its id, but units in the fight carry the part's fightid as
        // their template.
        var template = GamePara.GetCastleParts(watch.Task.Number(0), canNull: true)?.GetVal<string>("fightid");
        var team = watch.Own.team!;
        CountStanding(watch, team.stages.Concat(team.servants).Where(part => part.templateId == template));
    }

    /// <summary>
    /// Servants without the machine tag are left out, since a team's list can also hold others.
    /// </summary>
    static IEnumerable<NFHarmableUnit> BlocksAndMachines(NFTeam team) =>
        team.stages.Concat(team.servants.Where(static servant => servant.tags!.HasTag(Machine)));

    static void CountStanding(TaskWatch watch, IEnumerable<NFHarmableUnit> pieces)
    {
        // The array fixes the set at the start, so pieces built later neither raise nor lower the
        // count. Twelve pieces of which three fall leave 9.
        foreach (var piece in pieces.ToArray())
        {
            watch.Count++;
            watch.OnDestroyed(piece, _ => watch.Count--);
        }
    }

    static void WatchCastle(TaskWatch watch, Action<NFDestroyEvent> count)
    {
        var team = watch.Enemy.team!;
        // Takes every servant present at the start, whether or not it is tagged as a machine.
        foreach (var unit in (NFHarmableUnit[])[.. team.servants, .. team.stages]) watch.OnDestroyed(unit, count);
    }
}
