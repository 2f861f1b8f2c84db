/*
 * Plays levels of the castle challenge and checks its rules: what parts and monsters do to each
 * other, which roads they use and how a level ends. Each test calls Begin, builds parts in the
 * left castle, sends monsters by template id and road number, and plays until something measurable
 * happens. Harm and creation are recorded through event handlers, which are attached before the
 * moment they are to catch. Roads 0, 1 and 2 run from the lowest to the highest.
 */
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

/// <summary>The castle challenge, from its setup record.</summary>
public sealed class CastleChallengeTests : CastleChallengeTest
{
    const string King = "YP_CastleCore_Enemy_19", Biter = "YP_CastleCore_Enemy_5", Barrier = "YP_07110";

    [Fact]
    public void The_slime_king_burns_and_freezes_several_parts_at_once_and_they_thaw_without_him()
    {
        Begin(LevelWith(King));
        // Three parts spread over the castle, as the test wants three frozen at the same time.
        foreach (var column in (int[])[1, 4, 7]) Build(7007, column);
        // Somebody must be left when he is gone, or the parts would sleep.
        Mode.GeneratedEnemy("YP_CastleCore_Enemy_10", 0);
        Mode.GeneratedEnemy(King, 1);
        var king = Mode.currentEnemys.Single(static monster => monster.templateId == King);

        PlayUntil(() => Frozen() >= 3, 30);
        // Destroyed outright rather than fought, so the thaw can be timed from his end.
        king.MyDestroy(NFDestroyEvent.Create(NFTag.Create(""), king.GetInfo(), king.GetInfo()));
        PlayUntil(() => Frozen() == 0, 6);
        Assert.Empty(Errors);

        // Counts a part that is both paused and hurt. A pause alone could be sleep, and damage
        // alone could come from any hit.
        static int Frozen() => Left.team!.stages.Concat(Left.team.servants).Count(static part => part.PauseRoutine && part.hp < part.maxHp);
    }

    [Fact]
    public void A_cannon_fires_faster_than_in_a_duel()
    {
        Begin(level: 1);
        // With no enemy about the cannon would sleep and not fire.
        Mode.GeneratedEnemy(Biter, 0);
        var shots = 0;
        // Attached before the cannon is built, so its first shot counts. A creation without a unit
        // adds nothing.
        Fight.OnCreateUnit += created => shots += created.unit?.templateId == "JS_02080" ? 1 : 0;
        Build(7007, column: 3);
        Play(24);
        // At a duel's pace it would be 15.
        Assert.InRange(shots, 18, 27);
    }

    [Fact]
    public void A_factory_sends_soldiers_along_the_roads_that_it_guards()
    {
        Begin(level: 1);
        // Somebody must be there, or the factory would sleep.
        Mode.GeneratedEnemy("YP_CastleCore_Enemy_10", 2);
        // Walls are two rows high, so these at rows 0 and 2 carry the factory at row 4.
        for (var y = 0; y < 3; y += 2) Build(7013, column: 5, y);
        Build(7119, column: 5, row: 4);
        HashSet<CastleCoreController.RoadType> roads = [];
        // Roads are gathered every second for a minute and a half, so a soldier who has fallen by
        // the end still counts.
        for (var second = 0; second < 90; second++)
        {
            Play(1);
            // Soldiers without a road at that moment are left out.
            roads.UnionWith(from unit in Left.team!.servants
                            where unit.templateId == "YP_CastleCore_Factory_Solider_1"
                            select Mode.GetUnitRoadType(unit) into road
                            where road is not null
                            select road.Value);
        }
        Assert.NotEmpty(roads);
        Assert.DoesNotContain(CastleCoreController.RoadType.上路, roads);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(7013, 0, true)]
    [InlineData(7013, 2, true)] // on the wall
    [InlineData(7013, 4, false)] // it would fall, perhaps onto another road
    [InlineData(7103, 4, true)] // it flies
    public void A_part_stays_where_it_was_put_or_cannot_be_put_there(int part, int row, bool fits)
    {
        Begin(level: 1);
        // The wall fills rows 0 and 1. A part at row 2 rests on it, while one at row 4 has two
        // empty rows beneath.
        if (row > 0) Build(7013, column: 2);
        var config = NFCastleItemConfig.GetConfig(part)!;
        Assert.Equal(fits, LeftCastle.CheckCanSet(2, row, config));
        if (!fits) return;
        var built = Build(part, column: 2, row);
        // Time enough for a part without support to have left its cell.
        Play(3);
        Assert.Same(built, PartAt(LeftCastle, 2, row));
    }

    [Fact]
    public void Soldiers_wait_on_the_field_for_the_next_wave()
    {
        Begin(level: 1);
        Build(7119, column: 5);
        Mode.GeneratedEnemy("YP_CastleCore_Enemy_10", 2);
        // The first soldier to reach X 10 shows that they get that far; five more seconds then
        // show that the foremost goes no further than 10.5.
        PlayUntil(() => Soldiers().Any(static soldier => soldier.Transform.Position.X >= 10), 90);
        Play(5);
        Assert.InRange(Soldiers().Max(static soldier => soldier.Transform.Position.X), 10, 10.5);

        static IEnumerable<NFHarmableUnit> Soldiers() => Left.team!.servants.Where(static unit => unit.templateId == "YP_CastleCore_Factory_Solider_1");
    }

    [Fact]
    public void The_siege_tower_shells_the_castle_and_takes_its_army_along_when_it_falls()
    {
        const string Tower = "YP_CastleCore_Siege";
        Begin(LevelWith(Tower));
        HashSet<string> made = [];
        // Attached before the wagon and the tower come, so that nothing they make is missed.
        Fight.OnCreateUnit += created => made.Add(created.unit?.templateId ?? "");
        Mode.GeneratedEnemy("YP_CastleCore_Wagon_1", 1);
        Mode.GeneratedEnemy(Tower, 0);
        // Waits until each of these four has been made at least once, in whatever order.
        PlayUntil(() => made.IsSupersetOf(["JS_CastleCoreShell", "YP_CastleCore_Caster", "JS_20010", "JS_02080"]), 30);
        // Shells that have just been made still need time to land.
        Play(4);
        Assert.Contains(Left.team!.stages.Concat(Left.team.servants), static part => part.hp < part.maxHp);
        Assert.False(Mode.IsOver);

        var tower = Mode.currentEnemys.Single(static monster => monster.templateId == Tower);
        // The wagon is not touched here, yet no enemy may remain afterwards.
        tower.MyDestroy(NFDestroyEvent.OfItself(tower));
        Play(2);
        Assert.True(Mode.IsOver);
        Assert.Empty(Mode.currentEnemys);
        Assert.Empty(Errors);
    }

    [Fact]
    public void An_endless_level_gets_harder_and_forgets_the_fallen()
    {
        Begin(level: 101);
        // The core gets so much health that the level cannot be lost before the first cycle is
        // over.
        Mode.BackServant!.hp = Mode.BackServant.maxHp = 1e9f;
        for (var x = 0; x < 7; x++) Build(7007, x);
        PlayUntil(() => Mode.EndlessCycle == 1, 300);
        // The first cycle ends about a minute in by the mode's clock.
        Assert.InRange(Mode.CurrentTime, 59, 61);
        Assert.True(Mode.totalKillCount > 100);
        // More than a hundred have been killed by now, so at most fifty destroyed records means
        // that older ones were dropped.
        Assert.InRange(NFUnit.AllRecords.Count(static record => record.destroyed), 0, 50);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_barricade_hurts_who_strikes_it()
    {
        Begin(level: 1);
        var barricade = Build(7122, column: 7);
        Mode.GeneratedEnemy(Biter, 0);
        // Single throws if there are two of this kind, so it is taken right after the monster is
        // sent.
        var monster = Mode.currentEnemys.Single(static monster => monster.templateId == Biter);
        List<float> pricks = [];
        // Harm from anything but the barricade is ignored.
        monster.OnHarm += harm => pricks.AddRange(harm.from == barricade.GetInfo() ? [harm.value] : []);
        PlayUntil(() => barricade.hp < barricade.maxHp, 60);
        // One strike at the barricade gives one prick of 15.
        Assert.Equal([15], pricks);
    }

    [Theory]
    [InlineData(2, true, false, false)]
    [InlineData(6, false, true, false)]
    [InlineData(8, false, true, true)]
    public void A_barrier_blocks_the_roads_beside_its_generator(int row, params bool[] blocked)
    {
        Begin(level: 1);
        // Walls go up to the generator's own row: for row 2 they stand at rows 0 and 2, for row 8
        // at 0, 2, 4, 6 and 8.
        for (var y = 0; y <= row; y += 2) Build(7013, column: 5, y);
        Build(7109, column: 5, row);
        PlayUntil(() => Left.team!.servants.Any(static unit => unit.templateId == Barrier), 30);
        Play(.5);
        // One answer per road, in the order of the enum, lowest first. A generator at row 8 gives
        // false, true, true: the middle and upper roads are blocked.
        Assert.Equal(blocked, Enum.GetValues<CastleCoreController.RoadType>()
            .Select(static road => Mode.SearchRangeUnitAtRoad(-30, 30, road, TeamType.Left).Exists(static unit => unit.templateId == Barrier)));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(1, 60)]
    [InlineData(.5f, 120)]
    public void A_pressure_slime_bursts_onto_the_next_road_too_and_harder_the_more_it_was_hurt(float health, float damage)
    {
        const string Pot = "YP_CastleCore_Enemy_6";
        Begin(level: 1);
        foreach (var road in (int[])[0, 1, 2]) Mode.GeneratedEnemy(Pot, road);
        // Nobody is hurt before he can be seen.
        var made = Mode.currentEnemys.Where(static monster => monster.templateId == Pot).ToArray();
        PlayUntil(() => made.All(static monster => !monster.lockHP), 60);
        // Keyed by road, which throws if two of them share one, so each must still be on the road
        // it was sent to.
        var pots = made.ToDictionary(monster => Mode.GetUnitRoadType(monster)!.Value);
        // On the player's side it hurts the others of its kind.
        var bomb = pots[CastleCoreController.RoadType.下路];
        Assert.True(bomb.Object.FindBelow<CastleCoreServantAttack>()!.ChangeTeam());
        List<(CastleCoreController.RoadType, float)> hits = [];
        foreach (var (road, pot) in pots) pot.OnHarm += harm => hits.Add((road, harm.value));
        // Half the health doubles the burst, from 60 to 120.
        bomb.hp = bomb.maxHp * health;
        bomb.MyDestroy(NFDestroyEvent.OfItself(bomb));
        // A single hit also shows that the slime two roads away is out of reach.
        Assert.Equal([(CastleCoreController.RoadType.中路, damage)], hits);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_mallet_puppet_hammers_the_core()
    {
        const string Puppet = "YP_CastleCore_Enemy_13";
        Begin(level: 1);
        Mode.GeneratedEnemy(Puppet, 2);
        // With its usual health it might fall on the long way to the core.
        Mode.currentEnemys.Single(static monster => monster.templateId == Puppet).SetHealth(10000);
        List<float> blows = [];
        Mode.BackServant!.OnHarm += harm => blows.AddRange(harm.from?.templateId == Puppet ? [harm.value] : []);
        PlayUntil(() => blows.Count == 2, 120);
        Assert.Equal([40, 40], blows);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_level_is_won_once_its_last_monster_is_gone_and_lost_when_the_core_falls()
    {
        Begin(level: 1);
        // Past the level's total time, what keeps it going is the monsters still there.
        PlayUntil(() => Mode.CurrentTime > Mode.TotalTime, 120);
        Mode.GeneratedEnemy("YP_CastleCore_Enemy_10", 2);
        var last = Mode.currentEnemys.Single(static monster => monster.templateId == "YP_CastleCore_Enemy_10");
        Play(5);
        Assert.False(Mode.IsOver);
        // Works on a copy, because destroying a monster takes it out of the list.
        foreach (var monster in Mode.currentEnemys.ToArray()) monster.MyDestroy(NFDestroyEvent.OfItself(monster));
        Play(1);
        Assert.True(Mode.IsOver);
        // A core with health left tells this end from a defeat.
        Assert.True(NFUnitInfoTools.CheckNoneOrDes(last.GetInfo()) && Mode.BackServant!.hp > 1);

        // The second level starts within the same test, which Begin allows by waiting for a new
        // mode.
        Begin(level: 2);
        // So little health that the king's first success brings the core down.
        Mode.BackServant!.hp = 2;
        Mode.GeneratedEnemy(King, 1);
        PlayUntil(() => Mode.IsOver, 150);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Monsters_stop_at_what_stands_on_their_road_and_walk_past_everything_else()
    {
        Begin(level: 1);
        var wall = Build(7013, column: 7);
        Mode.GeneratedEnemy(Biter, 0);
        Mode.GeneratedEnemy(Biter, 2);
        // Both are looked up while each road has one monster; a second one on a road would make
        // Single throw.
        var (lower, upper) = (On(CastleCoreController.RoadType.下路), On(CastleCoreController.RoadType.上路));
        PlayUntil(() => wall.hp < wall.maxHp, 60);
        Assert.Equal(wall.GetInfo(), Mode.GetUnitItemData(lower)!.AtkTargetUnit);
        // Monsters walk towards smaller X. The upper one must get more than one unit ahead while
        // the wall holds the lower one.
        PlayUntil(() => upper.Transform.Position.X < lower.Transform.Position.X - 1, 20);

        static NFServant On(CastleCoreController.RoadType road) => Mode.currentEnemys.Single(monster => Mode.GetUnitRoadType(monster) == road);
    }

    [Theory]
    [InlineData("YP_CastleCore_Enemy_1", true)]
    [InlineData("YP_CastleCore_Enemy_4", false)]
    [InlineData(Biter, false)]
    public void Only_the_pepper_slime_burns_all_that_stands_in_front_of_it(string monster, bool burnsAll)
    {
        Begin(level: 1);
        NFHarmableUnit[] walls = [Build(7013, column: 7), Build(7013, column: 7, row: 2)];
        Mode.GeneratedEnemy(monster, 0);
        PlayUntil(() => walls.Any(static wall => wall.hp < wall.maxHp), 60);
        // A burn that reaches both walls may not hurt them in the same step.
        Play(.2);
        Assert.Equal(burnsAll, walls.All(static wall => wall.hp < wall.maxHp));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Searches for the id with its quotes, so that YP_CastleCore_Enemy_1 does not match
    /// YP_CastleCore_Enemy_19. Throws if no level names the monster.
    /// </summary>
    static int LevelWith(string monster) =>
        GamePara.castlecore_conf.Values.First(row => row.GetVal("levelconfig", "")!.Contains($"\"{monster}\"")).GetVal("id", 0);
}
