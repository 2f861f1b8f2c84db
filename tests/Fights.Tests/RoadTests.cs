using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

public sealed class RoadTests : FightTest
{
    const float Tolerance = .2f;

    /// <summary>The hero starts on the base in column 3. Behind him a step, before him level blocks, a drop to the ground and a tower out of reach.</summary>
    public RoadTests()
    {
        Start(new(Castle: Castle("7013@0,2 7013@5,0 7019@7,0 7019@7,3 7019@7,6 7019@7,9")));
        Play(2);
    }

    [Theory]
    [InlineData(3, 2)] // along the same stage
    [InlineData(5, 2)] // onto a level neighbour
    [InlineData(6, 0)] // down over its edge
    [InlineData(0, 4)] // up by a jump
    public void A_unit_walks_to_a_place_on_its_castle(int column, int row)
    {
        var target = FootOf(column, row);
        bool? arrived = null;
        Assert.NotNull(NFFindWay.MoveUnitToPos(Left.Transform.Position, target, Tolerance, Left, result => arrived = result, ignoreDown: false));
        PlayUntil(() => arrived is not null);

        Assert.True(arrived);
        Assert.InRange(Vector2.Distance(target.XY(), Left.Transform.Position.XY()), 0, Tolerance);
    }

    [Theory]
    [InlineData(7, 12)] // too high for a jump
    [InlineData(3, 5)] // in the air
    public void Some_places_have_no_road(int column, int row) =>
        Assert.Null(NFFindWay.FindRoad(Left.Transform.Position, FootOf(column, row), jumpDelta: 1.5f, .1f, Tolerance, Fight.teamL, ignoreDown: false));

    [Fact]
    public void A_walk_fails_when_its_stage_breaks()
    {
        bool? arrived = null;
        NFFindWay.MoveUnitToPos(Left.Transform.Position, FootOf(5, 2), Tolerance, Left, result => arrived = result, ignoreDown: false);
        var block = PartAt(LeftCastle, 5, 0)!;
        block.MyDestroy(NFDestroyEvent.OfItself(block));
        PlayUntil(() => arrived is not null);
        Assert.False(arrived);
    }

    /// <summary>The ground lies a post's height below the lowest row.</summary>
    static Vector3 FootOf(int column, int row) =>
        LeftCastle.offsetTrans!.PointToWorld(LeftCastle.LocalCentreOf(column, row) - new Vector3(0, row == 0 ? .97f : .51f, 0));
}
