/*
 * Follows single monsters and soldiers of the castle challenge through their attacks, wounds and
 * deaths. Tests mostly call Begin, stop the level's own waves with StopWaves and bring in one
 * monster with Send, which returns the unit just made. Health is often raised so that a monster
 * lives long enough, or set low to trigger a change, and Kill ends a unit at a chosen moment. What
 * happens is read from harm events, roads, positions and the list of current enemies.
 */
using Keepfall.Game;
using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Fights.Tests;

/// <summary>What single monsters and soldiers of the castle challenge do.</summary>
public sealed class CastleMonsterTests : CastleChallengeTest
{
    const int Wall = 7013;

    [Fact]
    public void A_level_goes_on_until_the_last_child_of_a_nesting_slime_has_fallen()
    {
        Begin(level: 1);
        // Past the total time no further wave can keep the level going, so its end depends on the
        // slime and its children.
        PlayUntil(() => Mode.CurrentTime > Mode.TotalTime, 120);
        var mother = Send(7, road: 2);
        // Kept before her death, as the children's health is measured by it.
        var health = mother.maxHp;
        foreach (var monster in Mode.currentEnemys.Where(monster => monster != mother).ToArray()) Kill(monster);
        Play(5);
        // The first round kills the mother and expects two children with half her health; the
        // second kills those and expects four with a quarter.
        foreach (var (count, share) in (ReadOnlySpan<(int, float)>)[(2, .5f), (4, .25f)])
        {
            foreach (var monster in Mode.currentEnemys.ToArray()) Kill(monster);
            Play(1);
            Assert.Equal(Enumerable.Repeat(share * health, count), Mode.currentEnemys.Select(static child => child.maxHp));
            Assert.All(Mode.currentEnemys, static child => Assert.Equal(RoadType.上路, Mode.GetUnitRoadType(child)));
        }
        // Four children are still alive at this point.
        Assert.False(Mode.IsOver);
        foreach (var monster in Mode.currentEnemys.ToArray()) Kill(monster);
        Play(1);
        Assert.True(Mode.IsOver);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(0, RoadType.下路, RoadType.中路)]
    [InlineData(1, RoadType.下路, RoadType.中路, RoadType.上路)]
    public void A_capsule_slime_sends_bombs_down_its_own_and_the_next_roads(int road, params RoadType[] reached)
    {
        Begin(level: 1);
        StopWaves();
        Send(10, road);
        // With the waves stopped, a second enemy means that the bombs are out.
        PlayUntil(() => Mode.currentEnemys.Count > 1, 40);
        // The ending would also fit monster number 2, which cannot come while the waves are
        // stopped.
        var bombs = Mode.currentEnemys.Where(static monster => monster.templateId!.EndsWith("_2", StringComparison.Ordinal));
        Assert.Equal(reached, bombs.Select(static bomb => Mode.GetUnitRoadType(bomb)!.Value).Order());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Shots_hurt_a_slime_through_its_napkin_until_it_is_wounded_and_loses_it()
    {
        const int Mortar = 7020;
        Begin(level: 1);
        StopWaves();
        Build(Mortar, column: 1);
        var slime = Send(14, road: 0);
        // Enough to live through the shots until its health is set by hand.
        slime.SetHealth(10000);
        var canopy = slime.Get<NapkinSlime>()!.canopy;
        var fromAbove = 0f;
        // Holds the value of the latest harm, and zero unless that came from a shot more than one
        // unit above the slime's heart.
        slime.OnHarm += harm => fromAbove += harm.from?.unit is NFArrow shot && shot.Transform.Position.Y > slime.heart!.Position.Y + 1 ? harm.value : 0;
        PlayUntil(() => fromAbove > 0, 30);
        // The slime was hurt while the napkin was still up, so the napkin does not stop such
        // shots.
        Assert.True(canopy.Enabled);
        // Half its health is the wound that makes it lose the napkin.
        slime.hp = 5000;
        PlayUntil(() => !canopy.Enabled, 30);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_stove_fort_that_begins_anew_fires_no_more_shells_than_before()
    {
        Begin(level: 1);
        StopWaves();
        var fort = Send(3, road: 0);
        var shells = new List<float>();
        NFArrowManager.current!.OnUnitStart += shot =>
        {
            if (shot.templateId == "JS_CastleCoreBaguette") shells.Add(QelFixedUpdateManager.time);
        };
        PlayUntil(() => shells.Count > 0, 60);
        Play(1);
        // Sends the notice that starts its actions a second time while the first run is under way.
        fort.NoticeEvent("Init", fort.actionTrees[0]);
        // Shells fired before the new start would spoil the gaps.
        shells.Clear();
        PlayUntil(() => shells.Count > 2, 30);
        // Three shells give two gaps, each the fort's own interval within .2. Two runs side by
        // side would put shells closer together.
        Assert.All(shells.Zip(shells.Skip(1)), pair => Assert.Equal(fort.GetP<float>("平行炮弹开火间隔时间"), pair.Second - pair.First, .2f));
    }

    [Fact]
    public void A_sacrificed_puppet_rams_the_first_thing_in_its_way()
    {
        Begin(level: 1);
        var wall = Build(Wall, column: 7);
        var puppet = Send(13, road: 0);
        List<float> blows = [];
        wall.OnHarm += harm => blows.AddRange(harm.from == puppet.GetInfo() ? [harm.value] : []);
        // Switches it to the ramming way of attack before it has set out.
        puppet.SetP("献祭", true);
        // True when the record is destroyed and also when there is none any more.
        PlayUntil(() => puppet.GetInfo() is not { destroyed: false }, 60);
        Assert.Equal([80], blows);
        Assert.Empty(Errors);
    }

    [Fact]
    public void An_arrow_hits_although_its_archer_has_fallen()
    {
        const int Barracks = 7120;
        Begin(level: 1);
        StopWaves();
        Build(Barracks, column: 5);
        var target = Send(5, road: 0);
        target.SetHealth(10000);
        NFUnit? archer = null;
        // The archer is stored as a side effect of the wait, which ends with one who is already
        // attacking.
        PlayUntil(() => (archer = Left.team!.servants.FirstOrDefault(IsAttacking)) is not null, 60);
        var shots = 0;
        // Kept from before his death, so that the arrow's harm can still be traced to him.
        var record = archer!.GetInfo();
        target.OnHarm += harm => shots += harm.from == record ? 1 : 0;
        // He falls at the very notice of his attack, so the one hit must come from an arrow that
        // outlives him.
        archer.OnNoticeEvent += (name, _) =>
        {
            if (name == "Attack") Kill(archer);
        };
        Play(3);
        Assert.Equal(1, shots);
        Assert.Empty(Errors);

        static bool IsAttacking(NFHarmableUnit unit) =>
            unit.templateId == "YP_CastleCore_Factory_Solider_2" && Mode.GetUnitItemData(unit)?.State == RoadState.Attacking;
    }

    [Fact]
    public void A_wounded_candle_hides_under_a_jar_and_lets_wax_rain_until_it_has_burnt_down()
    {
        Begin(level: 1);
        StopWaves();
        var wall = Build(Wall, column: 7);
        wall.SetHealth(10000);
        var candle = Send(17, road: 0);
        // It cannot lose health while this lock is on, as before it comes into view.
        PlayUntil(() => !candle.lockHP, 60);
        candle.SetHealth(900);
        // Two fifths of 900, low enough to send it under the jar.
        candle.hp = 360;
        PlayUntil(() => candle.tags!.HasTag(NFFight.UnsearchableTag), 5);
        var jar = Fight.teamR.servants.Single(static unit => unit.templateId == "YP_CastleCoreJar");
        List<float> passedOn = [];
        jar.OnHarm += harm => passedOn.AddRange(harm.from == candle.GetInfo() ? [harm.value] : []);
        // Aimed at the candle, yet the jar must take the 30 and the candle stay at 360.
        candle.Harm(NFHarmEvent.Create(1, 1, NFTag.Create(""), 30, Left, candle));
        Play(.4);
        Assert.Equal([30], passedOn);
        Assert.Equal(360, candle.hp);
        PlayUntil(() => candle.GetInfo() is not { destroyed: false }, 30);
        Play(.2);
        // The wall was given 10000, so a loss of more than 100 shows that the wax kept falling on
        // it.
        Assert.True(wall.hp < wall.maxHp - 100);
        Assert.True(NFUnitInfoTools.CheckNoneOrDes(jar.GetInfo()));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(3, RoadType.中路, RoadType.上路)]
    [InlineData(9, RoadType.中路)]
    [InlineData(15, RoadType.中路, RoadType.上路)]
    public void A_great_monster_holds_its_post_and_changes_roads_when_it_is_hurt(int monster, params RoadType[] others)
    {
        Begin(level: 1);
        StopWaves();
        var boss = Send(monster, road: 0);
        boss.SetHealth(100000);
        // Its post is at X 11, and two seconds after coming near it must not have gone past.
        PlayUntil(() => boss.Transform.Position.X < 12, 60);
        Play(2);
        Assert.InRange(boss.Transform.Position.X, 11, 12);
        // A loss of one fifth makes it change roads.
        boss.hp = .8f * boss.maxHp;
        PlayUntil(() => others.Contains(Mode.GetUnitRoadType(boss)!.Value), 5);
        Play(2);
        // Compared without tolerance: it must stand exactly at its post, at the height of the new
        // road.
        Assert.Equal((11, RoadY(Mode.GetUnitRoadType(boss)!.Value)), (boss.Transform.Position.X, boss.Transform.Position.Y));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Time_goes_on_when_the_puppet_master_falls_while_it_stands()
    {
        Begin(level: 1);
        StopWaves();
        var cannon = Build(7007, column: 2);
        var master = Send(15, road: 0);
        var puppet = Send(13, road: 2);
        master.SetHealth(100000);
        // The other two deeds are put off far beyond the test and the stopping of time is brought
        // forward.
        master.SetP("傀儡炸弹释放间隔", 1000f);
        master.SetP("湮灭傀儡释放间隔", 1000f);
        master.SetP("时间杀戮释放间隔", 1f);
        PlayUntil(() => cannon.PauseRoutine && puppet.PauseRoutine, 60);
        // Sent while time stands still, it must be stopped as well, though it was not there when
        // that began.
        var late = Send(2, road: 1);
        Assert.True(late.PauseRoutine && !master.PauseRoutine);
        Kill(master);
        Play(.1);
        // All three must move again, the late one included.
        Assert.False(cannon.PauseRoutine || puppet.PauseRoutine || late.PauseRoutine);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_slime_king_lands_on_all_roads_and_shakes_only_what_stands_on_the_ground()
    {
        Begin(level: 1);
        StopWaves();
        var (tower, upper) = (Build(Wall, column: 3), Build(Wall, column: 3, row: 2));
        // Hangs at row 8 with nothing beneath it, so the quake should pass it by.
        var floating = Build(FreeBrick, column: 6, row: 8);
        var king = Send(19, road: 1);
        king.SetHealth(100000);
        // Ice and laser are put off, so that the health lost comes from the quake.
        king.SetP("冰块攻击间隔", 1000f);
        king.SetP("激光攻击间隔", 1000f);
        king.SetP("地震攻击力", 50f);
        PlayUntil(() => tower.hp < tower.maxHp, 60);
        // One entry for each road he stands on.
        Assert.Equal(3, Mode.GetUnitItemDatas(king).Length);
        Assert.Equal((tower.maxHp - 50, upper.maxHp - 50, floating.maxHp), (tower.hp, upper.hp, floating.hp));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_tin_ship_trades_health_with_what_it_rams_and_blows_up_onto_the_next_road()
    {
        Begin(level: 1);
        StopWaves();
        var (rammed, above) = (Build(Wall, column: 7), Build(Wall, column: 7, row: 6));
        // Both are taken before the ramming, because the wall will not survive it.
        var (record, health) = (rammed.GetInfo(), rammed.hp);
        var ship = Send(12, road: 0);
        ship.SetHealth(100000);
        List<float> trades = [];
        ship.OnHarm += harm => trades.AddRange(harm.from == record ? [harm.value] : []);
        above.lockHPValue = 1;
        PlayUntil(() => NFUnitInfoTools.CheckNoneOrDes(record), 90);
        // The ship pays once, with exactly the health the wall had.
        Assert.Equal([health], trades);
        Play(1.5);
        // Its health lock is lifted again, so that the blast can be measured on it.
        above.lockHPValue = -1;
        above.SetHealth(1000);
        Kill(ship);
        Play(.1);
        // The blast takes 160 of the 1000.
        Assert.Equal(840, above.hp);
        Assert.Empty(Errors);
    }

    /// <summary>Each time at another moment of their attacks, and each time with the bodies of those before.</summary>
    [Fact]
    public void Monsters_that_fall_in_the_middle_of_their_deeds_leave_nothing_behind()
    {
        Begin(level: 1);
        StopWaves();
        // The core and the walls must outlast all three rounds.
        Mode.BackServant!.SetHealth(1e9f);
        // Walls at rows 0, 4 and 8 in each of three columns give the monsters something to attack
        // on their roads.
        foreach (var column in (int[])[1, 4, 7])
            for (var row = 0; row < 12; row += 4) Build(Wall, column, row).SetHealth(1e9f);
        foreach (var seconds in (float[])[14, 16.3f, 19.1f])
        {
            // Takes in every template with this prefix, those that other monsters usually bring
            // forth included.
            foreach (var monster in GamePara.nfservant.Keys.Where(static id => id.StartsWith("YP_CastleCore_Enemy_", StringComparison.Ordinal)))
                Mode.GeneratedEnemy(monster, Rng.Range(0, 3));
            foreach (var monster in Mode.currentEnemys) monster.SetHealth(1e6f);
            Play(seconds);
            // Some bring forth others when they fall, so the killing is repeated until the list
            // stays empty.
            while (Mode.currentEnemys.Count > 0)
            {
                foreach (var monster in Mode.currentEnemys.ToArray()) Kill(monster);
                Play(.5);
            }
            // Effects that end by themselves get time to do so; what is active after that was left
            // behind.
            Play(14);
            Assert.Empty(Fight.Object.FindAllBelow<FightEffect>().Where(static effect => effect.effectActive).Select(static effect => effect.Object.Name));
        }
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Empties the plan of the level now running, so it has to be called after each Begin that
    /// needs it.
    /// </summary>
    static void StopWaves()
    {
        Mode.levelConfigData.keyPointDatas.Clear();
        Mode.levelConfigData.rangeDatas.Clear();
    }

    static NFServant Send(int monster, int road)
    {
        // Remembers who was there, so the newcomer can be told from others of its kind. Single
        // throws if the call adds none or more than one.
        var before = Mode.currentEnemys.ToHashSet();
        Mode.GeneratedEnemy($"YP_CastleCore_Enemy_{monster}", road);
        return Mode.currentEnemys.Single(made => !before.Contains(made));
    }

    static void Kill(NFUnit unit) => unit.MyDestroy(NFDestroyEvent.OfItself(unit));
}
