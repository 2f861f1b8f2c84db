/*
 * Sends a unit over platforms and checks the ways found for it. The constructor places the
 * platforms before InitFindWayStruct, which turns them into the plans that the searches use, and
 * then starts the unit. FindWay returns a function that cancels the move, or null, and the move
 * itself happens in the steps that follow, with its result given to a callback. The other searches
 * answer at once.
 */
namespace Keepfall.Game.Tests;

/// <summary>A unit on three platforms: a long one, one to the right that is higher, and one far below beyond that.</summary>
public class WayTests : BattleTest
{
    /// <summary>
    /// By speed squared over twice the gravity, a jump at 10 rises 100 / 40 = 2.5, enough for the
    /// platform that is 2 higher. A jump at 5 rises .625, which is not.
    /// </summary>
    const float JumpSpeed = 10, Speed = 3, Gravity = 20;

    readonly NFServant unit;
    readonly FindWayPlanStruct[] platforms;

    public WayTests()
    {
        // The long one is made of two stages.
        foreach (var area in (Area[])[new(0, -1, 6, 1), new(6, -1, 4, 1), new(11, 1, 4, 1), new(16, -7, 8, 1)]) Platform(Fight.teamL, area);
        Fight.teamL.InitFindWayStruct([]);
        // Four areas give three plans, as the first two meet at x = 6 at the same height and count
        // as one.
        platforms = Fight.teamL.FindWayPlanStructs!;
        var body = new SceneObject("walker");
        var trans = body.Add(new NFTransform { checkStage = true });
        unit = body.Add<NFServant>();
        unit.Init(new() { ["gravity"] = Gravity, ["mass"] = 2f, ["standmy"] = 1 });
        unit.MyStart(0, NFUnit.GetID(), Fight.teamL, null, new());
        trans.SetControlForceX(1000);
        trans.SetControlForceY(0);
        Stand(1, 0);
        Step();
    }

    void Stand(float x, float y) => unit.Transform.Position = new(x, y, 0);

    [Fact]
    public void A_unit_jumps_up_and_falls_down_to_its_target()
    {
        List<string> heard = [];
        bool? arrived = null;
        Assert.NotNull(
            unit.FindWay(JumpSpeed, Speed, Speed, new(20, -6), result => arrived = result, OperatorTypeAction: operation => heard.Add(operation.ToString())));
        // The bound of 500 steps lets a move that never reports fail at the next line instead of
        // running on.
        for (var i = 0; i < 500 && arrived is null; i++) Step();
        Assert.True(arrived);
        Assert.Equal("RightMove RightJump Stop RightMove Fall Stop RightMove Stop", string.Join(' ', heard));
        Assert.InRange(unit.Transform.Position.X, 19.7f, 20.3f);
        Assert.Equal(-6, unit.Transform.Position.Y, .01f);
    }

    /// <summary>
    /// The target at 8 lies on the second stage of the long platform, and crossing over to it takes
    /// no jump. Nothing is at -3. Where there is no way, the need to jump is denied too.
    /// </summary>
    [Theory]
    [InlineData(8, 0, 10, true, false)]
    [InlineData(13, 2, 10, true, true)]
    [InlineData(13, 2, 5, false, false)]
    [InlineData(-3, 0, 10, false, false)]
    public void It_knows_where_it_can_go_and_whether_it_has_to_jump(float x, float y, float jumpSpeed, bool can, bool mustJump)
    {
        Assert.Equal((can, mustJump), (unit.CanFindWay(jumpSpeed, Speed, Speed, new(x, y)), unit.MustJumpToTarget(jumpSpeed, Speed, Speed, new(x, y))));
    }

    [Fact]
    public void From_below_there_is_no_way_back()
    {
        Assert.Equal(platforms.ToHashSet(), unit.GetCanFindWayPlans(JumpSpeed, Speed)!.ToHashSet());
        Stand(30, -6);
        Assert.Equal([platforms[2]], unit.GetCanFindWayPlans(JumpSpeed, Speed));
        Fight.teamL.FindWayPlanStructs = null;
        Assert.Null(unit.GetCanFindWayPlans(JumpSpeed, Speed));
        Assert.Null(unit.FindWay(JumpSpeed, Speed, Speed, new(20, -6)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_move_that_is_cancelled_or_whose_unit_ends_fails_once(bool cancel)
    {
        List<bool> results = [];
        var stop = unit.FindWay(JumpSpeed, Speed, Speed, new(8, 0), results.Add)!;
        Step();
        if (cancel) stop();
        else unit.MyStop();
        for (var i = 0; i < 5; i++) Step();
        // A cancel that comes after the end must not report a second time.
        stop();
        Assert.Equal([false], results);
    }
}
