using System.Numerics;

namespace Keepfall.Game.Tests;

/// <summary>A unit on three platforms: a long one, one to the right that is higher, and one far below beyond that.</summary>
public class WayTests : BattleTest
{
    const float JumpSpeed = 10, Speed = 3, Gravity = 20;

    readonly NFServant unit;
    readonly NFTransform trans;
    readonly NFStage ground;
    readonly FindWayPlanStruct[] platforms = [new(new(0, -.3f, 10, .3f)), new(new(11, 1.7f, 4, .3f)), new(new(16, -6.3f, 8, .3f))];

    public WayTests()
    {
        ground = new SceneObject("ground").Add<NFStage>();
        var body = new SceneObject("walker");
        trans = body.Add<NFTransform>();
        unit = body.Add<NFServant>();
        unit.Init(new() { ["gravity"] = Gravity, ["mass"] = 2f });
        unit.MyStart(0, 1, Fight.teamL, null, new());
        trans.stage = ground;
        Fight.teamL.FindWayPlanStructs = platforms;
        Stand(1, 0);
    }

    void Stand(float x, float y) => unit.Transform.Position = new(x, y, 0);

    /// <summary>A step in which the unit also moves.</summary>
    void Walk()
    {
        Step();
        var dt = QelFixedUpdateManager.deltaTime;
        var place = unit.Transform.Position.XY();
        var under = platforms.Where(plan => place.X >= plan.PlanLeft && place.X <= plan.PlanRight && place.Y >= plan.PlanTop - .01f).MaxBy(plan => plan.PlanTop);
        if (trans.IsGround() && place.Y > (under?.PlanTop ?? -100) + .01f) trans.stage = null;
        if (!trans.IsGround()) trans.speed.Y -= Gravity * dt;
        place += new Vector2(trans.targetSpeed.X, trans.speed.Y) * dt;
        if (under is not null && trans.speed.Y < 0 && place.Y <= under.PlanTop)
        {
            place.Y = under.PlanTop;
            (trans.speed, trans.jumpImpulse, trans.stage) = (default, false, ground);
        }
        Stand(place.X, place.Y);
    }

    [Fact]
    public void A_unit_jumps_up_and_falls_down_to_its_target()
    {
        List<string> heard = [];
        bool? arrived = null;
        Assert.NotNull(unit.FindWay(JumpSpeed, Speed, Speed, new(20, -6), result => arrived = result, useSimplePath: true, operation => heard.Add(operation.ToString())));
        for (var i = 0; i < 500 && arrived is null; i++) Walk();
        Assert.True(arrived);
        Assert.Equal("RightMove RightJump Stop RightMove Fall Stop RightMove Stop", string.Join(' ', heard));
        Assert.InRange(unit.Transform.Position.X, 19.7f, 20.3f);
        Assert.Equal(-6, unit.Transform.Position.Y, .01f);
    }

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
        Walk();
        if (cancel) stop();
        else unit.MyStop();
        for (var i = 0; i < 5; i++) Step();
        stop();
        Assert.Equal([false], results);
    }
}
