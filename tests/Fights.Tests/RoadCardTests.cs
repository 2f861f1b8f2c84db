/*
 * Casts the three special cards of the castle challenge, 99001 to 99003, at monsters set in known
 * places, and checks whom each one reaches and how strongly. BeginToCast comes first in each test,
 * then Monster puts its targets on the roads, and Cast loads the card and plays it at a point. The
 * results are read from the monsters' health and their SPEEDRATE. Because the monsters are held in
 * place, the distances in the tests stay as written.
 */
using System.Collections;
using System.Numerics;
using Keepfall.Game;
using static Keepfall.Game.CastleCoreController;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Fights.Tests;

/// <summary>The special cards of the castle challenge. A second of play is two of the fight.</summary>
public sealed class RoadCardTests : CastleChallengeTest
{
    [Fact]
    public void The_rain_of_fire_strikes_every_road_in_its_width_by_the_monsters_size()
    {
        BeginToCast();
        var medium = Monster("YP_CastleCore_Enemy_1", 1, RoadType.上路);
        var boss = Monster("YP_CastleCore_Enemy_19", 4, RoadType.下路);
        var outside = Monster("YP_CastleCore_Enemy_1", 8, RoadType.中路);
        // The aim is at x 3. The monsters at 1 and 4 are hit although they stand on different
        // roads, while the one at 8 is too far away and loses nothing.
        Cast(Left, 99001, new(3, -2));
        PlayUntil(() => medium.hp < medium.maxHp, 2);
        Assert.Equal([54, 90, 0], new[] { medium, boss, outside }.Select(static monster => monster.maxHp - monster.hp));
    }

    /// <summary>
    /// The first two rows enclose the border between two roads: 3.68 still belongs to the middle
    /// one, 3.69 to the upper one.
    /// </summary>
    [Theory]
    [InlineData(3.68f, RoadType.中路)]
    [InlineData(3.69f, RoadType.上路)]
    [InlineData(-.41f, RoadType.下路)]
    public void Ice_slows_one_road_once_and_thaws_evenly(float aimY, RoadType road)
    {
        BeginToCast();
        var monsters = Enum.GetValues<RoadType>().Select(each => Monster("YP_CastleCore_Enemy_19", 4, each)).ToArray();
        // Works only as long as the values of RoadType count up from 0 without a gap, since the
        // road serves as an index.
        var slowed = monsters[(int)road];
        Cast(Left, 99002, new(4, aimY));
        PlayUntil(() => slowed.GetStatusP<float>(SPEEDRATE) < 1, 3);
        Assert.All(monsters, monster => Assert.Equal(monster == slowed ? .5f : 1, monster.GetStatusP<float>(SPEEDRATE)));
        // Four seconds of play are eight of the fight, and the slowing must still be at its full
        // half. After the first sign of thawing, .4 seconds must give a value in between and
        // another .7 the full speed, so a sudden jump back to 1 would fail.
        Play(4);
        Assert.Equal(.5f, slowed.GetStatusP<float>(SPEEDRATE));
        PlayUntil(() => slowed.GetStatusP<float>(SPEEDRATE) > .5f, 2);
        Play(.4);
        Assert.InRange(slowed.GetStatusP<float>(SPEEDRATE), .6f, .9f);
        Play(.7);
        Assert.Equal(1, slowed.GetStatusP<float>(SPEEDRATE));
    }

    [Fact]
    public void The_meteor_destroys_small_monsters_in_its_reach_and_wounds_big_ones()
    {
        BeginToCast();
        var medium = Monster("YP_CastleCore_Enemy_1", 3, RoadType.中路).GetInfo()!;
        var big = Monster("YP_CastleCore_Enemy_5", 4, RoadType.中路);
        var boss = Monster("YP_CastleCore_Enemy_19", 5, RoadType.中路);
        var far = Monster("YP_CastleCore_Enemy_1", -2, RoadType.中路);
        Cast(Left, 99003, new(4, 1));
        PlayUntil(() => medium.destroyed, 3);
        // Rounds the loss down to an even number, so small remainders do not matter: 721.5 becomes
        // 360 after halving and flooring, and then 720.
        Assert.Equal([720, 1350, 0], new[] { big, boss, far }.Select(static monster => MathF.Floor((monster.maxHp - monster.hp) / 2) * 2));
        Assert.Empty(Errors);
    }

    /// <summary>The fight relays nothing in its first seconds.</summary>
    void BeginToCast()
    {
        Begin(level: 1);
        Play(3);
    }

    static void Cast(NFRole hero, int id, Vector2 aim)
    {
        hero.AddPConver(CANTATTACK, true);
        // GetSkillInfo below can find the card only once it is loaded, so this comes before the
        // attack, with a short stretch of play between them.
        hero.AddLoadSkill(id, 1, 0);
        Play(.08);
        hero.Attack(aim, hero.GetSkillInfo(id, 0)!, data: new Hashtable { ["生成位置"] = aim.WithZ() });
    }

    /// <summary>One that stands still and does nothing.</summary>
    static NFServant Monster(string id, float x, RoadType road)
    {
        // GeneratedEnemy's result is not used here, so the new monster is found as the one that
        // was not there before. Single throws if there is none or more than one.
        var before = Mode.currentEnemys.ToHashSet();
        Mode.GeneratedEnemy(id, (int)road);
        var monster = Mode.currentEnemys.Except(before).Single();
        foreach (var tree in monster.actionTrees) tree.MyStop();
        monster.PlaceAt(new(x, RoadY(road), 0));
        // The mode keeps an x of its own beside the unit's transform. Both are set to the same
        // place, and the state keeps the monster there.
        var place = Mode.GetUnitItemData(monster)!;
        place.x = x;
        place.State = RoadState.Held;
        return monster;
    }
}
