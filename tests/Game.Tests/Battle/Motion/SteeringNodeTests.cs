/*
 * Runs single steering nodes on a moving unit and checks the speed they set, the way they cover or
 * the steps they take. Steered and Walker prepare the unit, RunNode starts a tree around one node
 * whose parameters may name values from the list passed beside it, and Step or StepsToEnd lets
 * time pass. A step lasts 0.04 s, and the expected counts rest on that: 0.5 s is over after 13
 * steps. Places are compared with a tolerance because movement advances in whole steps.
 */
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game.Tests;

public class SteeringNodeTests : MotionTest
{
    /// <summary>
    /// The control forces are far above what the speeds here need, so a unit takes on its target
    /// speed almost at once and distances come out as speed times time.
    /// </summary>
    Mover Steered(NFTeam? side = null, float speed = 1)
    {
        var unit = Body(row: new() { ["speed"] = speed }, side: side);
        (unit.trans!.controlForceX, unit.trans.controlForceY) = (9999, 9999);
        return unit;
    }

    /// <summary>
    /// A zero end component is left out of the text, so "2" means (2, 0). The third case gives -2
    /// because direction 1 is mirrored for a unit on the right, and its delay of 0.05 s is over
    /// well within five steps. Towards a point straight above, the speed turns upward with
    /// canHuiTou and stays (2, 0) without it.
    /// </summary>
    [Theory]
    [InlineData("moveDic=1", false, "2")]
    [InlineData("moveDic=2", false, "-2")]
    [InlineData("moveDic=1 delayTime=0.05", true, "-2")]
    [InlineData("moveDic=1 stopX=yes", false, "0")]
    [InlineData("moveDic=4 customPos=above", false, "2")]
    [InlineData("moveDic=4 customPos=above canHuiTou=true", false, "0,2")]
    public void A_line_move_takes_its_direction(string parameters, bool right, string speed)
    {
        var unit = Steered(right ? Fight.teamR : null);
        RunNode(unit, $"NFA_LineMove speed=2 flyTime=1 {parameters}", ("yes", true), ("above", V(0, 9)));
        Step(5);
        Assert.Equal(speed, Text(unit.trans!.targetSpeed));
    }

    [Fact]
    public void A_line_move_covers_the_same_way_when_it_is_slowed_and_stopped()
    {
        var unit = Steered();
        unit.AddPConver(SPEEDRATE, .5f);
        var tree = RunNode(unit, "NFA_LineMove speed=2 flyTime=1 stop=halt", ("halt", true));
        Step(99);
        tree.SetP("halt", false);
        // At half the rate the flight of 1 s takes 2 s, or 50 steps, and still covers 2 * 1 = 2.
        // The 99 halted steps must not use up any of it.
        Assert.InRange(StepsToEnd(tree), 50, 51);
        Step(5);
        Near(new(2, 0), PlaceOf(unit), .05f);
    }

    [Fact]
    public void A_move_lets_go_of_a_unit_that_is_used_again()
    {
        var other = Steered();
        RunNode(Unit, "NFA_LineMove opUnit=other speed=2 flyTime=9", ("other", other.GetInfo()));
        Step();
        other.MyStop();
        Start(other, 77, new() { ["gravity"] = 0f });
        Step(2);
        Assert.Equal(Vector2.Zero, other.trans!.targetSpeed);
        // A speed given in the new life has to survive the end of the tree that steered the old
        // one, so stopping that tree must not reset it.
        other.trans.SetTargetSpeed(1, 1);
        Unit.MyStop();
        Assert.Equal(Vector2.One, other.trans.targetSpeed);
    }

    [Fact]
    public void An_error_in_a_step_names_tree_and_node()
    {
        RunNode(Steered(), "NFA_LineMove speed=2 flyTime=9 stop=unknown");
        Step(3);
        // Three steps have passed, yet the failure may be logged just once.
        Assert.Contains("行为树:test单位:1--NFA_LineMove", Assert.Single(Errors));
    }

    [Fact]
    public void A_timed_drive_keeps_its_speed_afterwards()
    {
        var unit = Steered();
        var tree = RunNode(unit, "NFA_UnitLineMove opUnit=me dir=up time=half randomSpeed=2,3", ("up", V(0, 2)), ("half", .5f));
        Assert.Equal(13, StepsToEnd(tree));
        // The direction (0, 2) is not normalised: its length 2 times a drawn speed of 2 to 3 gives
        // 4 to 6.
        Assert.InRange(unit.trans!.targetSpeed.Y, 4, 6);
    }

    /// <summary>
    /// From height 0 the unit goes one offset past the nearer edge of the band: 2 + 1 = 3, or -2 -
    /// 1 = -3. In the last case 0 already lies inside, so it stays.
    /// </summary>
    [Theory]
    [InlineData(2, 6, 3)]
    [InlineData(-6, -2, -3)]
    [InlineData(-2, 2, 0)]
    public void A_unit_moves_into_a_band_of_heights(float low, float high, float height)
    {
        var unit = Steered();
        var tree = RunNode(unit, "NFA_MoveToLimitUnitY limitY=band offsetY=one setSpeedFrameCount=3", ("band", new Vector2(low, high)), ("one", 1f));
        Assert.Equal(0, StepsToEnd(tree) % 3);
        Step(5);
        Near(new(0, height), PlaceOf(unit), .13f);
    }

    [Theory]
    [InlineData("", 1)]
    [InlineData("", -1)]
    [InlineData("type=1", 1)]
    [InlineData("setSpeedFrameCount=4", 1)]
    public void A_wave_swings_upward_first_and_stays_on_its_line(string parameters, float direction)
    {
        var unit = Steered();
        RunNode(unit, $"NFA_SinCircle startpos=from endpos=to rateLen=two rateW=one {parameters}",
            ("from", V(0)), ("to", V(direction)), ("two", 2f), ("one", 1f));
        // 13 steps are 0.52 s, about a quarter of a 2 s period, so the wave is near its crest. All
        // 113 steps are 4.52 s, two periods and a quarter, which puts it on a crest again, 4.5
        // along its line.
        Step(13);
        Assert.InRange(PlaceOf(unit).Y, .75f, 1.01f);
        Step(100);
        Near(new(4.5f * direction, 1), PlaceOf(unit), .35f);
    }

    [Fact]
    public void A_wave_that_is_stopped_sideways_bobs_between_two_heights()
    {
        var unit = Steered();
        const string Node =
            "NFA_SinCircle startpos=from endpos=to rateLen=one rateW=zero type=1 stopX=yes stopXUPDown=true stopXLimitY=band stopXUpDownSpeed=one";
        RunNode(unit, Node, ("from", V(0)), ("to", V(1)), ("one", 1f), ("zero", 0f), ("yes", true), ("band", new Vector2(-1, 1)));
        // At speed 1 the climb to 1 takes about 1 s and the way down to -1 another 2 s, so the
        // samples at 1.08 s and 3.04 s fall near the turning points.
        Step(27);
        Near(new(0, 1), PlaceOf(unit), .1f);
        Step(49);
        Near(new(0, -1), PlaceOf(unit), .1f);
    }

    [Fact]
    public void A_wait_does_not_count_a_pause()
    {
        var tree = RunNode(Unit, "NFA_WaitTime waitTime=0.99");
        Step(5);
        Unit.AddPConver(STOPLOGIC, true);
        Step(50);
        Unit.RemovePConver(STOPLOGIC, true);
        // 0.99 s needs 25 steps; five passed before the pause, so 20 remain.
        Assert.Equal(20, StepsToEnd(tree));
    }

    [Theory]
    [InlineData(8, 3, true)]
    [InlineData(8, .1f, false)]
    public void A_road_is_checked_and_walked(float x, float speed, bool found)
    {
        var unit = Walker();
        var road = $"NFA_OperationFindWay unitName=me moveFromPos=from moveToPos=to jumpSpeed=10 gravity=20 speed={speed} outCheckResult=ok outMoveResult=ok";
        (string, object?)[] values = [("from", V(0)), ("to", V(x)), ("ok", !found)];
        // The key starts with the opposite answer, so a result that is not written fails the test.
        // Without an operationType the node checks the road and answers before any step.
        Assert.Equal(found, RunNode(unit, road, values).GetP<bool>("ok"));
        var walk = RunNode(unit, road + " operationType=1", values);
        StepsToEnd(walk);
        Assert.Equal(found, walk.GetP<bool>("ok"));
        Near(new(found ? x : 0, 0), PlaceOf(unit), .5f);
    }

    [Fact]
    public void Another_node_stops_a_walk_and_the_node_that_began_it()
    {
        var unit = Walker();
        var walk = RunNode(unit, "NFA_OperationFindWay operationType=1 unitName=me moveToPos=to jumpSpeed=10 gravity=20 speed=3 outMoveCoro=walk",
            ("to", V(8)), ("walk", null));
        Step(5);
        Assert.False(Done(walk));
        // The first tree left the handle of its walk under "walk"; a second tree passes it on to
        // stop that walk, and the node waiting for it ends too.
        RunNode(unit, "NFA_OperationFindWay operationType=2 moveCoro=walk", ("walk", walk.GetObjP("walk")));
        Step();
        Assert.True(Done(walk));
    }

    Mover Walker()
    {
        // The platform spans x from -10 to 10 with its top at -1 + 1 = 0, so the goal at 8 can be
        // reached on foot.
        Fight.teamL.down = Platform(Fight.teamL, new(-10, -1, 20, 1));
        var unit = Body(new() { checkStage = true }, new() { ["gravity"] = 20f, ["standmy"] = 1 });
        unit.trans!.SetControlForceX(9999);
        Step();
        return unit;
    }
}
