/*
 * Plays whole stages and checks how they are won or lost, how their enemies arrive, and what a
 * pause or a ride does to them. Begin starts a stage, after which a test either lets time pass or
 * calls BeatAllUntil, which kills the enemies present once a second. Lamp and Mount look up the
 * hero's companions anew at each read, so they turn null once the unit has left the team.
 */
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

/// <summary>The seven stages from their first step to the end.</summary>
public sealed class StageTests : StageTest
{
    [Theory]
    [InlineData(105)]
    [InlineData(110)]
    [InlineData(205)]
    [InlineData(210)]
    [InlineData(305)]
    [InlineData(308)]
    [InlineData(310)]
    [InlineData(705)]
    [InlineData(908)]
    public void A_stage_is_won_by_beating_what_comes(int id)
    {
        Begin(id);
        Left.lockHPValue = 1;
        BeatAllUntil(static () => Fight.fightEnd, 170);
        Assert.Equal(1, Fight.Result?["isWin"]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_war_drum_brings_energy_with_every_beat_while_it_stands()
    {
        Begin(308);
        Left.SetHealth(100000);
        PlayUntil(static () => Left.GetInfo()!.nowBuffs.Exists(static buff => buff.templateId == "BF_49070"));
        // With his own gain and his store at zero, the energy that comes now is the drum's.
        Left.energyAddSpeed = 0;
        Left.energy = 0;
        PlayUntil(static () => Left.energy == 1, 13);
        Fight.teamL.rangeitems.First(static area => area.templateId == "Range_49070_0").MyDestroy(null);
        // As long as the first beat was given to come, so a drum that still worked would have
        // raised the energy above 1.
        Play(13);
        Assert.Equal(1, Left.energy);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_stage_ends_lost_when_what_it_protects_is_gone()
    {
        Begin(305);
        PlayUntil(static () => Lamp is not null);
        Play(5);
        Assert.False(Fight.fightEnd);
        // The blow is credited to an enemy, because Hurt would otherwise name the hero as the one
        // who struck.
        Hurt(Lamp!, Lamp!.hp, by: Enemies.First());
        PlayUntil(static () => Fight.fightEnd, 2);
        Assert.Equal(0, Fight.Result!["isWin"]);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Nobody is beaten here: time alone has to bring the victory within 135 seconds.
    /// </summary>
    [Fact]
    public void A_stage_is_won_by_holding_out()
    {
        Begin(308);
        Left.lockHPValue = 1;
        PlayUntil(static () => Fight.fightEnd, 135);
        Assert.Equal(1, Fight.Result!["isWin"]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Enemies_come_as_their_setting_says()
    {
        Begin(105);
        HashSet<int> guards = [];
        // Steps of a quarter second, 240 of them, make up to a minute. Ids are gathered in a set,
        // so a guard seen in many steps counts once: six in the whole course, though at most four
        // stand together.
        for (var time = 0; time < 240 && Find("虫族女王") is null; time++)
        {
            guards.UnionWith(Enemies.Select(static guard => guard.id));
            Assert.InRange(Enemies.Count(), 0, 4);
            // True at steps 31, 63, 95 and so on, so one guard falls every 8 seconds, first after
            // 7.75.
            if (time % 32 == 31 && Enemies.FirstOrDefault() is { } first) Hurt(first, 2 * first.hp);
            Play(.25);
        }
        Assert.Equal(6, guards.Count);
        Assert.NotNull(Find("虫族女王"));
    }

    [Fact]
    public void Wolves_grow_with_each_wave_up_to_their_highest_level()
    {
        const string Wolf = "冰原狼";
        Begin(805);
        Left.lockHPValue = 1;
        SortedSet<int> levels = [];
        for (var seconds = 0; seconds < 45; seconds++)
        {
            // Wolves are looked for once a second and killed at once, which makes room for the
            // next wave. The sorted set keeps each level once, so many wolves of level 20 still
            // show that it is the highest.
            foreach (var wolf in Enemies.Where(static enemy => enemy.info.GetVal("name", "") == Wolf).ToArray())
            {
                levels.Add(wolf.unitLevel);
                Hurt(wolf, wolf.hp + 1);
            }
            Play(1);
        }
        Assert.Equal([18, 19, 20], levels);
    }

    [Fact]
    public void A_pause_holds_a_stage()
    {
        Begin(310);
        var fox = Await("千面狐");
        Play(4);
        NewPveManager.PauseWorld(true);
        // Shots and place are compared as one pair after ten seconds, so neither may change in the
        // pause. New arrows after the release show that the fox goes on.
        var (shots, place) = (Fight.teamR.arrows.Count, fox.Transform.Position);
        Play(10);
        Assert.Equal((shots, place), (Fight.teamR.arrows.Count, fox.Transform.Position));
        NewPveManager.PauseWorld(false);
        PlayUntil(() => Fight.teamR.arrows.Count > shots, 5);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_hero_rides_a_dragon_up_and_down_and_lands_in_his_castle()
    {
        Begin(210);
        Left.lockHPValue = 1;
        BeatAllUntil(static () => Mount is not null, 30);
        PlayUntil(() => Mount?.GetP<bool>("骑乘完成") == true, 15);
        Play(.2);
        var height = Left.Transform.Position.Y;
        // Five calls with .04 seconds after each lift him by 1 in all, or .2 a call. Sideways he
        // has to stay where the mount carries him.
        for (var i = 0; i < 5; i++)
        {
            NFController.current!.Fly(new(1, 1));
            Play(.04);
        }
        Assert.Equal(height + 1, Left.Transform.Position.Y, .1);
        Assert.Equal(Mount!.Get<PVEEnemy45090JumpToHero>()!.folloeTrans.Position.X, Left.Transform.Position.X, .1);

        BeatAllUntil(static () => Fight.fightEnd, 60);
        // The place is checked after the end of the fight, when he must be down between -12 and
        // -8.
        Assert.InRange(Left.Transform.Position.X, -12, -8);
        Assert.Equal(1, Fight.Result!["isWin"]);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Running out of seconds is no failure here: the method just returns, so callers check the
    /// outcome themselves. The condition is tested before each round, and nothing is hurt once it
    /// holds.
    /// </summary>
    static void BeatAllUntil(Func<bool> condition, int most)
    {
        for (var seconds = 0; seconds < most && !condition(); seconds++)
        {
            foreach (var enemy in Enemies.ToArray()) Hurt(enemy, enemy.hp + 1);
            Play(1);
        }
    }

    static NFHarmableUnit? Lamp => Servant("YP_45111");

    static NFHarmableUnit? Mount => Servant("YP_45090");

    static NFHarmableUnit? Servant(string id) => Fight.teamL.servants.FirstOrDefault(servant => servant.templateId == id);
}
