/*
 * Checks the fight's own bookkeeping: which result ends it, how a pause combines with other holds,
 * and which team lists a unit. The tests change state through the fight or a unit and then read
 * the team lists, pause flags and colliders that must follow.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public sealed class FightRecordTests : CastTest
{
    [Fact]
    public void Only_the_first_result_for_the_own_room_ends_the_fight()
    {
        // A result for room 8 is ignored, and once room 7's result is in, a standalone end can't
        // replace it.
        Fight.roomId = 7;
        Fight.MyStop(new() { [NFFight.RoomIdKey] = 8 });
        Assert.False(Fight.fightEnd);
        var first = new Hashtable { [NFFight.RoomIdKey] = 7 };
        Fight.MyStop(first);
        Fight.StandaloneEnd(1);
        Assert.Same(first, Fight.Result);
    }

    [Fact]
    public void A_pause_leaves_the_holds_of_others_in_force()
    {
        // Foe has a hold of its own besides the pause, so lifting the pause must free Hero but not
        // Foe.
        Foe.AddPConver(NFUnit.StatusType.STOPLOGIC, true);
        Fight._SetAllRoutineStopState(true);
        Assert.All((NFUnit[])[Hero, Tower, Arrow, Foe], static unit => Assert.True(unit.PauseRoutine));
        Fight._SetAllRoutineStopState(false);
        Assert.Equal((false, true), (Hero.PauseRoutine, Foe.PauseRoutine));
    }

    [Fact]
    public void Range_items_and_enemies_are_listed_by_their_side_while_they_live()
    {
        var item = Add<NFRangeItem>("wind", TeamType.Left, 0);
        var enemy = Add<NFEnemy>("slime", TeamType.Right, 5);
        // Assigning the team has to move the item between the team lists and change its layer as
        // well, or lists and collision masks would disagree about its side.
        item.team = Fight.teamR;
        Assert.Empty(Fight.teamL.rangeitems);
        Assert.Equal([item], Fight.teamR.rangeitems);
        Assert.Equal(Layers.Number("RRangeItem"), item.Object.Layer);
        Assert.Equal([enemy], Fight.teamR.enemys);
        Assert.Contains(enemy.nfCollider, NFPhysic2D.GetNearColliders(new(5, 0, 0), 1, NFPhysic2D.GetMask("RRole")));

        foreach (var unit in (NFUnit[])[item, enemy]) unit.MyDestroy(NFDestroyEvent.OfItself(unit));
        Assert.Equal((0, 0), (Fight.teamR.rangeitems.Count, Fight.teamR.enemys.Count));
    }
}
