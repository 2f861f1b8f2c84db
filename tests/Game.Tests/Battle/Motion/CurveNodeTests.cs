/*
 * Checks the nodes that move a unit along curves, and the path data beneath them. Flyer makes a
 * unit for a curve node to move, RunNode starts that node with named values on the tree's
 * blackboard, and Trace steps until it ends while collecting places. Expected heights and step
 * counts follow from the curve formulas, the speed and steps of 0.04 s.
 */
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game.Tests;

public class CurveNodeTests : MotionTest
{
    /// <summary>From (0, 0) to (3, 0) at an even pace, and the same with a bump of 0.75.</summary>
    const string Straight = "1,0,0,0,0,1,0,0,3,0,-1,0,0,0,0", Bump = "1,0,0,0,0,1,1,0,3,0,-1,1,0,0,0";

    static MyBezierLineStruct Line(string text) => MyBezierLineStruct.GetDataLine(text)!;

    Mover Flyer(NFTeam? side = null, Vector2 at = default)
    {
        var unit = Body(row: new() { ["speed"] = 5f }, at: at, side: side);
        (unit.trans!.controlForceX, unit.trans.controlForceY) = (9999, 9999);
        return unit;
    }

    /// <summary>All places of a unit until its node has ended.</summary>
    List<Vector2> Trace(NFActionTree tree)
    {
        List<Vector2> places = [];
        StepsToEnd(tree, () => places.Add(PlaceOf(tree.unit)));
        return places;
    }

    [Fact]
    public void A_path_is_sampled_turned_and_written_back()
    {
        var path = Line("2,0,0,0,0,0,0,0,1,0,0,0,0,0,2,5");
        // Samples lie at a quarter of the way each, without the end point. The path is slow at
        // both ends, so the first quarter covers only 3/16 - 2/64 = 0.16.
        Assert.Equal("0 0.16 0.5 0.84", Text(path.GetPosList(.25f)));
        // As offsets, each entry is the distance from the sample before (0.5 - 0.16 = 0.34), and
        // the repair adds -0.84 so that the sum returns to zero.
        Assert.Equal("0 0.16 0.34 0.34 -0.84", Text(path.GetPosList(.25f, checkOffset: true, repeair: true)));
        // The surplus 5 at the end of the text is not kept.
        Assert.Equal("2,0,0,0,0,0,0,0,1,0,0,0,0,0,2", MyBezierLineStruct.GetDataString(path));
        path.Rotate(90);
        Assert.Equal("0,1", Text(path.StartToEnd));
        Assert.Equal("1,1,1,1,0,2,0,0", MyBezierLineStruct.GetDataString(MyBezierLineStruct.ChangeOldDataLine("1,1,0,2,1,0,3,1,0,4,1,0,3")));
    }

    /// <summary>
    /// At speed 5 the 10 units take 2 s, about 50 steps; speed 10 or a speed curve of 2 halves
    /// that. The top is half of solidY, as for a curve with one control point.
    /// </summary>
    [Theory]
    [InlineData("solidY=4", 51, 2)]
    [InlineData("solidY=4 usePosChange=true", 51, 2)]
    [InlineData("solidY=4 useNewSpeed=true", 55, 2)]
    [InlineData("solidY=4 useAtkPosAsEndPos=true", 45, 2)]
    [InlineData("solidY=4 selfSpeed=ten", 26, 2)]
    [InlineData("solidY=4 speedCurve=0,2,0,0,0,1,2,0,0,0", 26, 2)]
    [InlineData("angleLimit=0,90 limitY=1,5 number=one", 51, 3.222f / 2 / 2)]
    public void An_arc_ends_at_its_target(string parameters, int steps, float top)
    {
        Fight.teamR.rolePosition = V(20);
        var unit = Flyer();
        var node = $"NFA_Bezier collectName=to targetDes=true {parameters}";
        var info = Define($"-1>1\n1 {node}");
        var values = info.actions[1].fieldVals!;
        // A curve is given as one text.
        if (values[^1] is string[] { Length: 10 } keys) values[^1] = string.Join(',', keys);
        var tree = Build(info, unit);
        (tree.blackboard["to"], tree.blackboard["ten"], tree.blackboard["one"]) = (V(10), 10f, 1);
        tree.MyStart();
        tree.CheckOnce();
        var (count, highest) = (0, 0f);
        // The arc ends with the unit inactive; the limit of 99 turns an arc that doesn't end into
        // a failed count instead of a hang.
        for (; unit.Active && count < 99; count++)
        {
            Step();
            highest = MathF.Max(highest, PlaceOf(unit).Y);
        }
        Assert.InRange(count, steps - 2, steps + 1);
        Assert.Equal(top, highest, .05f);
        Near(new(10, 0), PlaceOf(unit));
    }

    /// <summary>
    /// With one control point at height 4 the top is 4/2 = 2. With two at that height, as in inner,
    /// it is 4*3/4 = 3. A control point on the line itself gives a flat flight.
    /// </summary>
    [Theory]
    [InlineData("_CurveCenterSelectType=2 relativeHigh=4", 2)]
    [InlineData("_CurveCenterSelectType=2 relativeHigh=4 curveVerticalPos=true _CurveFlyType=1", 2)]
    [InlineData("_CurveType=1 _CurveCenterSelectType=1 solidHigh=4 centerPosCurveRate=0.5", 3)]
    [InlineData("_CurveType=2 nPointList=inner usePosChange=true", 3)]
    [InlineData("solidCenterPos=to", 0)]
    public void A_built_curve_is_followed_to_its_end(string parameters, float top)
    {
        var unit = Flyer();
        var tree = RunNode(unit, $"NFA_BezierNew endPos=to speed=5 moveEndStopAction=true {parameters}",
            ("to", V(10)), ("inner", new List<Vector3> { V(2, 4), V(8, 4) }));
        Assert.False(unit.trans!.useGravity);
        var places = Trace(tree);
        Assert.Equal(top, places.Max(place => place.Y), .02f);
        Near(new(10, 0), places[^1], .35f);
        // Gravity is off during the flight and comes back at the end, except with usePosChange.
        Assert.Equal(!parameters.Contains("usePosChange"), unit.trans.useGravity);
    }

    [Theory]
    [InlineData("NFA_BezierNew solidCenterPos=to")]
    [InlineData("NFA_SolidCurveMove bezierData=path directCurve=true")]
    public void A_curve_waits_while_its_unit_is_pinned_and_ends_at_a_push(string node)
    {
        var unit = Flyer();
        var tree = RunNode(unit, $"{node} endPos=to speed=1 moveEndStopAction=true getForceStop=true outForceStop=pushed",
            ("to", V(3)), ("path", Line(Straight)));
        unit.AddPConver(FROZEN, true);
        // 200 steps are 8 s, far more than the 3 s the way takes, so an end here would show that
        // the node kept running while pinned.
        Step(200);
        unit.RemovePConver(FROZEN, true);
        // A push that doesn't open gravity must not end the curve; the same push with openG does,
        // and it sets the tree's "pushed".
        unit.trans!.AddImpulse(0, 1, openG: false);
        Step(2);
        Assert.False(Done(tree));
        unit.trans.AddImpulse(0, 1, openG: true);
        Step(2);
        Assert.True(Done(tree) && tree.GetP<bool>("pushed"));
    }

    /// <summary>
    /// By default the path keeps its length of 3 and is only turned toward the target, so it ends
    /// at 3 of 6. directCurve stretches it to 6 at the same height, and directStretch doubles the
    /// height too, from 0.75 to 1.5.
    /// </summary>
    [Theory]
    [InlineData("", 6, 0, "3", .75f)]
    [InlineData("directCurve=true", 6, 0, "6", .75f)]
    [InlineData("directCurve=true directStretch=true", 6, 0, "6", 1.5f)]
    [InlineData("analysisType=3", 6, 0, "-3", 0)]
    [InlineData("", 0, 6, "0,3", 3)]
    public void An_authored_path_is_fitted_between_start_and_end(string parameters, float x, float y, string end, float top)
    {
        var path = Line(Bump);
        var node = $"NFA_SolidCurveMove bezierData=path endPos=to speed=1 moveEndStopAction=true usePosChange=true {parameters}";
        var places = Trace(RunNode(Flyer(), node, ("to", V(x, y)), ("path", path)));
        // Rounding to halves allows for the last step stopping slightly off the end.
        Assert.Equal(end, Text(Vector2.Round(places[^1] * 2) / 2));
        Assert.Equal(top, places.Max(place => place.Y), .1f);
        // Fitting must work on a copy, since the path belongs to the tree's data and is used
        // again.
        Assert.Equal(Bump, MyBezierLineStruct.GetDataString(path));
    }

    [Fact]
    public void A_looping_path_goes_on_from_its_end_and_a_single_one_hands_over_to_gravity()
    {
        var (looping, once) = (Flyer(), Flyer());
        var node = "NFA_SolidCurveMove bezierData=path endPos=to speed=3 moveEndStopAction=true";
        RunNode(looping, node + " _moveType=1", ("to", V(1)), ("path", Line(Straight)));
        var single = RunNode(once, node, ("to", V(1)), ("path", Line(Straight)));
        Step(75);
        // 75 steps at speed 3 cover 9, which is three rounds of the path's 3; each round starts
        // where the last one ended.
        Near(new(9, 0), PlaceOf(looping), .1f);
        Assert.Equal((false, true, true), (looping.trans!.useGravity, once.trans!.useGravity, Done(single)));
    }

    /// <summary>
    /// checkRevert mirrors the offsets only for a unit of the right side. Cutting 3 by 0.6001 gives
    /// five places, and repeair closes them with -2.4. addSpeed keeps their sum of 2.4 but lets the
    /// offsets grow or shrink by 0.3. A length of 0 gives an empty list.
    /// </summary>
    [Theory]
    [InlineData("dataName=old posLength=1", false, "0 1 1")]
    [InlineData("dataName=old posLength=1 checkRevert=true pretreatment=true", true, "0 -1 -1")]
    [InlineData("dataName=old posLength=1 checkRevert=true", false, "0 1 1")]
    [InlineData("bezierData=path posLength=0.6001 repeair=true", false, "0 0.6 0.6 0.6 0.6 -2.4")]
    [InlineData("bezierData=path posLength=0.6001 addSpeed=1", false, "0 0.15 0.45 0.75 1.05")]
    [InlineData("bezierData=path posLength=0.6001 addSpeed=-1", false, "0 1.05 0.75 0.45 0.15")]
    [InlineData("bezierData=path posLength=0", false, "")]
    public void A_path_is_decoded_into_offsets(string parameters, bool right, string offsets)
    {
        var info = Define($"""
            1 NFA_OperationBezierPath operationPos=list {parameters}
            2 Stay
            = list NFCL_CustomVector3List
            = path NFCL_BezierData bezierData=?
            = old NFCL_CustomString target=?
            -1>1
            1>2
            """);
        info.collecters!["path"].fieldVals![0] = Straight;
        info.collecters["old"].fieldVals![0] = "0,0,0,1,0,0,2,0,0,3,0,0,3";
        var tree = Build(info, Flyer(right ? Fight.teamR : null));
        tree.MyStart();
        Step();
        Assert.Equal(offsets, Text(tree.GetP<List<Vector3>>("list")));
    }

    [Fact]
    public void A_list_of_offsets_is_followed_paused_resumed_and_cancelled()
    {
        var unit = Flyer();
        float After(int operation, float offset = 1)
        {
            // Each call runs a new tree on the same unit, so the followed list has to live on with
            // the unit, not with the tree that started it.
            RunNode(unit, $"NFA_OperationBezierPath operation={operation} targetUnitName=me operationPos=list", ("list", new List<Vector3> { V(offset) }));
            Step(2);
            return PlaceOf(unit).X;
        }
        // The single offset repeats each step, so two steps add 2. Operation 3 pauses at 2 and 4
        // resumes to 4. Operation 2 cancels a list that nearly matches: 1.2 is too far from 1, so
        // the unit goes on to 6, while 1.05 is close enough and stops it there.
        Assert.Equal([2, 2, 4, 6, 6], [After(1), After(3), After(4), After(2, 1.2f), After(2, 1.05f)]);
    }
}
