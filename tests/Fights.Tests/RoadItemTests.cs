/*
 * Checks the items that lie on the roads of the castle challenge, a portal and a drum, through
 * their cycle from On to Resting. Each test begins a level that has the item, waits until it is
 * on, sets monsters down beside or on it with Monster, and compares them with one that the item
 * must not touch. Unlike held targets, these monsters go on walking, so positions are checked as
 * ranges.
 */
using Keepfall.Game;
using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Fights.Tests;

public sealed class RoadItemTests : CastleChallengeTest
{
    const int PortalLevel = 10, DrumLevel = 19;

    [Fact]
    public void A_portal_takes_monsters_to_its_other_end_and_leaves_everybody_else_where_he_is()
    {
        Begin(PortalLevel);
        var (entrance, exit) = (Item(0), Item(1));
        PlayUntil(() => entrance.state == SceneItem.ItemState.On, 30);
        var monster = Monster(entrance.Road, entrance.currentServant!.Transform.Position.X + 1.5f);
        // An unusual size, so that the check below can tell a monster that kept its own scale from
        // one that was reset to 1.
        monster.Transform.LocalScale = new(.78f);
        PlayUntil(() => Mode.GetUnitRoadType(monster) == exit.Road, 5);
        Play(.5);
        Assert.InRange(monster.Transform.Position.X, exit.currentServant!.Transform.Position.X - 2, exit.currentServant.Transform.Position.X);
        Assert.False(monster.PauseRoutine);
        Assert.Equal(.78f, monster.Transform.LocalScale.X, .001f);

        PlayUntil(() => entrance.state == SceneItem.ItemState.Resting, 20);
        // Set down right on the entrance while it rests. A second later it must still be on the
        // same road.
        var late = Monster(entrance.Road, entrance.currentServant.Transform.Position.X);
        Play(1);
        Assert.Equal(entrance.Road, Mode.GetUnitRoadType(late));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_drum_speeds_up_its_road_until_it_rests()
    {
        Begin(DrumLevel);
        var drum = Item(0);
        PlayUntil(() => drum.state == SceneItem.ItemState.On, 30);
        // The second monster walks on another road at the same x, so the road alone accounts for
        // the difference in speed.
        var (rushed, other) = (Monster(drum.Road, 10), Monster(RoadType.上路, 10));
        Play(.2);
        Assert.Equal((1.4f, 1), (Speed(rushed), Speed(other)));
        PlayUntil(() => drum.state == SceneItem.ItemState.Resting, 20);
        Play(.1);
        Assert.Equal(1, Speed(rushed));
        Assert.Empty(Errors);

        // The default is 0 and not 1, so a missing value fails the comparison instead of passing
        // for normal speed.
        static float Speed(NFServant monster) => monster.GetDefP("speedrate", 0f);
    }

    static SceneItem Item(int index) => Mode.levelConfigData.sceneItems[index];

    static NFServant Monster(RoadType road, float x)
    {
        var before = Mode.currentEnemys.ToHashSet();
        Mode.GeneratedEnemy("YP_CastleCore_Enemy_5", (int)road);
        var monster = Mode.currentEnemys.Except(before).Single();
        monster.PlaceAt(new(x, RoadY(road), 0));
        Mode.GetUnitItemData(monster)!.x = x;
        return monster;
    }
}
