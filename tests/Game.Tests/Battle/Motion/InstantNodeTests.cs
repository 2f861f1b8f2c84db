/*
 * Runs action nodes on a unit and checks what they leave on its motion, its transform, the scene
 * or the blackboard. Do puts the node under test into a two-node tree, fills the blackboard from
 * Values and demands that the tree reaches the Stay node without errors. Parameters are text:
 * scoler=a is looked up on the blackboard, and two*2 is worked out from it. The tables compare
 * results as text made by Members and the inherited Text, so expected strings must follow that
 * rounding and trimming. Tests that act while a node waits, or expect an error, call RunNode
 * instead.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

/// <summary>The nodes that set or compute one thing and end.</summary>
public class InstantNodeTests : MotionTest
{
    /// <summary>
    /// The body is evaluated at each read, so a run gets fresh lists that a node may alter. The
    /// values help to tell results apart: a has length 5, flat has length 10, c has a negative X,
    /// and the null entries serve as outputs or, for nobody, as a missing unit.
    /// </summary>
    static (string, object?)[] Values =>
    [
        ("two", 2f), ("a", V(3, 4)), ("b", V(0, 0, 90)), ("c", V(-2, 1)), ("flat", new Vector2(6, 8)), ("out", null), ("out2", null), ("nobody", null),
        ("list", new List<Vector3> { V(1, 5), V(3), V(3, 9), V(0, 0, 5) }), ("pair", new List<Vector3> { V(1), V(2) }), ("none", new List<Vector3>()),
        ("numbers", new List<float> { 1, 2, 3 }),
    ];

    /// <summary>Runs a node, through the relay if it asks for that.</summary>
    NFActionTree Do(NFUnit unit, string node, params (string, object?)[] more)
    {
        // Node 1 is under test and node 2 only holds the tree afterwards; -1>1 enters the first
        // and 1>2 leaves it. The last two lines declare me and place with their types, which SetP
        // fills below.
        var info = Define($"2 Stay\n-1>1\n1>2\n1 {node}\n= me NFCL_CustomUnit\n= place NFCL_CustomTransform");
        var tree = Build(info, unit);
        tree.SetP("me", unit.GetInfo());
        tree.SetP("place", unit.Transform);
        // The blackboard is filled before MyStart because the node reads it as it starts. The
        // extra values come last, so one that shares a name with an entry of Values replaces it.
        foreach (var (name, value) in Values.Concat(more)) tree.blackboard[name] = value;
        tree.MyStart();
        tree.CheckOnce();
        // A node with needSync=true has to wait for the relay, so two frames run before the tree
        // is checked again.
        World.RunFrame(0);
        World.RunFrame(0);
        tree.CheckOnce();
        Assert.Empty(Errors);
        // A node that is still waiting fails here, so callers can read its results at once.
        Assert.True(Done(tree));
        return tree;
    }

    /// <summary>
    /// Two cases show a factor: a=(3,4) times two gives an impulse of 6,8, and with useTargetMass
    /// the mass of 3 gives 9,12. Two show a range: a rate of 2 is cut to 1, and a deflection of -20
    /// is raised to 0. For the target speed, a is brought to length 1 first, so speedValue 10 gives
    /// (6,8), and ignoreX keeps the old X of 1. A null target leaves the impulse at 0 and raises no
    /// error.
    /// </summary>
    [Theory]
    [InlineData("NFA_AddForceToUnit targetUnit=me scoler=a addForce=two", "impulse=6,8 useGravity=True")]
    [InlineData("NFA_AddForceToUnit targetUnit=me scoler=a addForce=1 useTargetMass=true dontOpenG=true", "impulse=9,12 useGravity=False")]
    [InlineData("NFA_AddForceToUnit targetUnit=nobody scoler=a addForce=1", "impulse=0")]
    [InlineData("NFA_AddTorqueToUnit targetUnit=me addTorque=two*2", "torque=4")]
    [InlineData("NFA_SetGravity nfUnit=me value=two", "Gravity=2")]
    [InlineData("NFA_SetControlForceRate opUnit=me forceValue=0.25", "controlForceRate=0.25")]
    [InlineData("NFA_SetControlForceRate opUnit=me forceValue=0.25 forceValueName=two", "controlForceRate=1")]
    [InlineData("NFA_SetTransContorlForce needSync=true unitName=me forceValueX=two+1 forceValueY=7", "controlForceX=3 controlForceY=7")]
    [InlineData("NFA_SetUnitControleForce forceValueName=flat", "controlForceX=6 controlForceY=8")]
    [InlineData("NFA_SetUnitMaxDeflection maxDeflection=-20", "MaxDeflection=0")]
    [InlineData("NFA_SetUnitObstruction opUnit=me y_value=two", "Resistance=0,2")]
    [InlineData("NFA_SetTransTargetSpeed needSync=true unitName=me scalar=a speedValue=10 ignoreX=true", "targetSpeed=1,8")]
    [InlineData("NFA_SetUnitSpeed needSync=true unitName=me speed=a", "speed=3,4")]
    [InlineData("NFA_SetUnitTransType targetUnit=me setType=1", "type=Reciver")]
    [InlineData("NFA_SetUseLimitBoundsState targetUnit=me state=true", "UseLimitBounds=True")]
    [InlineData("NFA_ChangeUnitPos opUnit=me forward=3 changeSpeedDic=true", "speed=-3")]
    [InlineData("NFA_ChangeUnitPos opUnit=me forward=9 forcePos=a", "speed=0")]
    public void A_node_changes_the_motion(string node, string expected)
    {
        var motion = Body(row: new() { ["mass"] = 3f }).trans!;
        // Gravity starts off so that a force that turns it on shows. The speeds differ from zero
        // so that a kept or reversed part shows: 3 becomes -3 when the direction changes.
        motion.SetUseGravity(false);
        motion.SetSpeed(3, 0);
        motion.SetTargetSpeed(1, 1);
        Do(motion.unit, node);
        Assert.Equal(expected, Members(motion, expected));
    }

    /// <summary>
    /// Local and world places differ by the parent's 10: a ends at 13,4 as a local place and at 3,4
    /// as a world place. The rotation covers one step, 90 × 0.04 = 3.6 degrees, unless the limit of
    /// 2 cuts it; the turn the other way stops at -2, which reads as 358.
    /// </summary>
    [Theory]
    [InlineData("NFA_ChangeUnitPos needSync=true opUnit=me forcePos=a forward=8 customDic=a", "Position=3,4 Right=0.6,0.8")]
    [InlineData("NFA_SetUnitPos targetNFUnit=me targetPos=a targetAngle=b", "Position=3,4 Right=0,1 LocalScale=1,1,1")]
    [InlineData("NFA_SetUnitPos targetNFUnit=me targetPos=a targetScale=c worldSpace=false", "Position=13,4 LocalScale=-2,1")]
    [InlineData("NFA_SetTransformState setTargetTrans=place posVec=1,2,0", "Position=11,2")]
    [InlineData("NFA_SetTransformState setTargetTrans=place posVec=1,2,0 posVecName=a worldSpace=true", "Position=3,4")]
    [InlineData("NFA_SetTransformState setTargetTrans=place setType=1 angleVecName=b", "Right=0,1")]
    [InlineData("NFA_SetTransformState setTargetTrans=place setType=2 scaleVec=2,2,2 worldSpace=true", "LocalScale=2,2,2")]
    [InlineData("NFA_ChangeUnitScale needSync=true unitTrans=place changeValue=two singleValue=0-two", "LocalScale=-2,2,2")]
    [InlineData("NFA_GetChildsTransform opUnit=me scaleRate=two", "LocalScale=2,2,2")]
    [InlineData("NFA_TransMove moveNFUnit=me moveDelta=a", "Position=13,4")]
    [InlineData("NFA_SingleRotateTo opUnitTrans=place targetPos=a rotateZhou=2 limitAngle=-180,180 speed=90", "LocalAngles=0,0,3.6")]
    [InlineData("NFA_SingleRotateTo opUnitTrans=place targetPos=a rotateZhou=2 limitAngle=-2,2 speed=90", "LocalAngles=0,0,2")]
    [InlineData("NFA_SingleRotateTo opUnitTrans=place targetPos=a rotateZhou=5 limitAngle=-2,2 speed=90", "LocalAngles=0,0,358")]
    public void A_node_places_a_unit_whose_parent_is_at_10(string node, string expected)
    {
        var unit = Body();
        Fight.Transform.Position = V(10);
        unit.Object.SetParent(Fight.Object);
        // The forced update comes after the parent has moved, so the node doesn't run on a place
        // noted before the move.
        unit.posInfos.Update(unit, forced: true);
        Do(unit, node);
        // The expected values must also survive an ordinary update, so they are read only after
        // it.
        unit.posInfos.Update(unit, forced: false);
        Assert.Equal(expected, Members(unit.Transform, expected));
    }

    /// <summary>
    /// With a=(3,4) and c=(-2,1), type 3 is the cross product, 3 × 1 − 4 × (−2) = 11 on Z, and type
    /// 2 turns a by b's 90 degrees into (-4,3). List types 5 and 6 compare X strictly, below 3 or
    /// above 1, so elements equal to the bound are left out. Type 7 leaves out (0,0,5), which
    /// points the same way as b. Type 8 takes a missing vector as zero, hence 0,3, while type 10
    /// starts the shorter list again. An empty list gives index -1.
    /// </summary>
    [Theory]
    [InlineData("NFA_Vector3Caluculation vec1=a vec2=c result=out", "1,5")]
    [InlineData("NFA_Vector3Caluculation vec1=a vec2=c result=out caluculationType=1", "5,3")]
    [InlineData("NFA_Vector3Caluculation vec1=a vec2=b result=out caluculationType=2", "-4,3")]
    [InlineData("NFA_Vector3Caluculation vec1=a vec2=c result=out caluculationType=3", "0,0,11")]
    [InlineData("NFA_Vector3Caluculation vec1=a result=out caluculationType=4", "0.6,0.8")]
    [InlineData("NFA_Vector3Caluculation vec1=a vec2=c result=out caluculationType=5", "0.5,2.5")]
    [InlineData("NFA_Vector3FloatCalculation vec1=a value=two result=out caluculationType=2", "3,4,2")]
    [InlineData("NFA_Vector3FloatCalculation vec1=a value=two result=out caluculationType=4", "3,6")]
    [InlineData("NFA_Vector3FloatCalculation vec1=a value=two result=out caluculationType=6", "6,4")]
    [InlineData("NFA_Vector3FloatCalculation vec1=a result=out resultFloat=out2 caluculationType=10", "3,4|4")]
    [InlineData("NFA_Vector3FloatCalculation vec1=c result=out caluculationType=12", "2,1")]
    [InlineData("NFA_Vector3FloatCalculation vec1=c result=out caluculationType=16", "-2,-1")]
    [InlineData("NFA_Vector3FloatCalculation vec1=a resultFloat=out caluculationType=18", "5")]
    [InlineData("NFA_Vector3FloatCalculation vec1=a value=two result=out resultFloat=out2 caluculationType=19", "6,8|0")]
    [InlineData("NFA_Vector3ListCaluculation vecList=pair vec3Out=out", "1.5")]
    [InlineData("NFA_Vector3ListCaluculation vecList=list vec3Out=out vec3OutIndex=out2 caluculationType=1", "3|1")]
    [InlineData("NFA_Vector3ListCaluculation vecList=list vec3Out=out vec3OutIndex=out2 caluculationType=4", "3|1")]
    [InlineData("NFA_Vector3ListCaluculation vecList=none vec3OutIndex=out caluculationType=2", "-1")]
    [InlineData("NFA_Vector3ListCaluculation vecList=list floatCompare=3 vec3OutList=out vec3OutIndexList=out2 caluculationType=5", "1,5 0,0,5|0 3")]
    [InlineData("NFA_Vector3ListCaluculation vecList=list floatCompare=1 vec3OutIndexList=out caluculationType=6", "1 2")]
    [InlineData("NFA_Vector3ListCaluculation vecList=list vec3Compare=b floatCompare=1 vec3OutIndexList=out caluculationType=7", "0 1 2")]
    [InlineData("NFA_Vector3ListCaluculation vecList=pair floatList=numbers axisType=1 vec3OutList=out caluculationType=8", "1,1 2,2 0,3")]
    [InlineData("NFA_Vector3ListCaluculation vecList=pair vec3=a vec3OutList=out caluculationType=9", "4,4 5,4")]
    [InlineData("NFA_Vector3ListCaluculation vecList=list vecList2=pair vec3OutList=out caluculationType=10", "2,5 5 4,9 2,0,5")]
    [InlineData("NFA_VectorDistance startPos=b endPos=flat distance=out", "10")]
    [InlineData("NFA_SubList fromData=numbers toData=out subIndex=1 subCount=5", "2 3")]
    [InlineData("NFA_SubList fromData=numbers toData=out subIndex=1 subCount=5 cicle=true", "2 3 2 3 2")]
    [InlineData("NFA_SubList fromData=numbers toData=out subIndex=3 subCount=5 cicle=true", "")]
    [InlineData("NFA_GetTransformState listenTransName=place posName=out upName=out2 isWorld=true", "1,2|0,1")]
    public void A_node_computes(string node, string expected)
    {
        // The place (1,2) is what NFA_GetTransformState reads. The distance ignores Z, so b, with
        // its 90 there, is 10 away from flat. A cyclic sublist returns to subIndex and not to the
        // start of the list: from index 1 it gives 2 3 2 3 2. A subIndex at the end of the list
        // gives nothing, even when cyclic.
        var tree = Do(Body(at: new(1, 2)), node);
        // A null or an empty list prints as nothing, so trimming the bar lets a case with one
        // output state a single value.
        Assert.Equal(expected, $"{Text(tree.GetObjP("out"))}|{Text(tree.GetObjP("out2"))}".TrimEnd('|'));
    }

    /// <summary>
    /// Eight are asked of three elements: without canOverflow the result stops at 3, with it the
    /// draw goes on to 8.
    /// </summary>
    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 8)]
    public void A_random_sublist_takes_each_element_once_before_any_repeats(bool overflow, int count)
    {
        var taken = Do(Unit, $"NFA_SubList _SubType=1 fromData=numbers toData=out subCount=8 canOverflow={overflow}").GetP<List<float>>("out")!;
        Assert.Equal(count, taken.Count);
        // The order is random, so the first three are sorted before the comparison; a repeat among
        // them would show as a missing number.
        Assert.Equal([1, 2, 3], taken.Take(3).Order());
    }

    /// <summary>
    /// With speed 5 and gravity 2, sin 2θ = 8 × 2 / 25 = 0.64 allows launch angles of about 20 and
    /// 70 degrees. The steeper one, roughly (1.70, 4.70), stays in the air for 4.7 seconds and
    /// covers 8.
    /// </summary>
    [Fact]
    public void A_throw_with_the_computed_speed_comes_down_at_its_target()
    {
        // The unit must fall with the same gravity that the node is told, 2 in both.
        var unit = Body(row: new() { ["gravity"] = 2f });
        var launch = Do(unit, "NFA_ParabolicInitSpeed startPos=b targetPos=to speed=fast gravity=two high=true setKey=out",
            ("to", V(8)), ("fast", 5f)).GetP<Vector3>("out");
        unit.trans!.SetSpeed(launch.X, launch.Y);
        // The unit starts at height 0, so a step has to come before the first check. The loop ends
        // with the first step at or below 0, and the tolerance of .15 leaves room for that step's
        // 1.70 × 0.04 = 0.07.
        do Step();
        while (PlaceOf(unit).Y > 0);
        Assert.Equal(8, PlaceOf(unit).X, .15f);
    }

    /// <summary>
    /// Whether the node acts depends on the flytype in the projectile's info: opening works for 1
    /// and not for 3, closing works for 3 and not for 2.
    /// </summary>
    [Theory]
    [InlineData("NFA_OpenGravity", 1, true)]
    [InlineData("NFA_OpenGravity", 3, false)]
    [InlineData("NFA_CloseGravity", 3, true)]
    [InlineData("NFA_CloseGravity", 2, false)]
    public void The_gravity_of_a_projectile_is_switched_only_for_some_flight_types(string node, int flytype, bool switches)
    {
        var arrow = Body<NFArrow>();
        arrow.info["flytype"] = flytype;
        // Gravity starts in the state opposite to the one the node sets; otherwise a node that
        // acts couldn't be told from one that doesn't.
        var before = arrow.trans!.useGravity = node == "NFA_CloseGravity";
        Do(arrow, node + " opUnit=me");
        Assert.Equal(switches, arrow.trans.useGravity != before);
    }

    /// <summary>
    /// X is the left edge. Types 0 and 1 take the range of the left or the right team, while type 2
    /// centres a rectangle on x, so its edge is 4 − 2/2 = 3.
    /// </summary>
    [Theory]
    [InlineData("setType=0", -9)]
    [InlineData("setType=1", 1)]
    [InlineData("setType=2 x=4 width=2 height=2", 3)]
    public void A_limit_is_that_of_a_side_or_its_own(string parameters, float left)
    {
        (Fight.teamL.moveRange, Fight.teamR.moveRange) = (new(-9, 0, 8, 8), new(1, 0, 8, 8));
        var unit = Body();
        Do(unit, $"NFA_SetLimitBound setUnitName=me {parameters}");
        Assert.Equal(left, unit.trans!.limitBound?.X);
    }

    [Fact]
    public void Parts_are_made_once_switched_and_hidden()
    {
        var unit = Body();
        // A call runs a new tree, so the second one has to find the part that the first one made.
        // Both the slash and the dot in arm/hand.tip separate levels, as the look-up by
        // arm/hand/tip shows.
        Transform Path() => Do(unit, "NFA_GetPath targetUnit=me addPath=arm/hand.tip trans=out").GetP<Transform>("out")!;
        var tip = Path();
        Assert.Equal((tip, tip.Object), (Path(), unit.Object.Child("arm/hand/tip")));
        // A serialized transform must come back as the same object, not as a copy.
        Assert.Same(tip, NFSerialized.UnSerialize<Transform>(NFSerialized.Serialize(tip)));

        var look = tip.Object.Add<SpriteVisual>();
        // No unit is named here, so the node falls back on the tree's own unit. In the next call
        // the omitted state makes the unit visible again.
        Do(unit, "NFA_UnitHiddenState state=true");
        Assert.False(look.Enabled);
        Do(unit, "NFA_UnitHiddenState unitName=me");
        Do(unit, "NFA_SetTransformEnable setTransName=tip", ("tip", tip));
        // Hiding acts on the visual's Enabled and the transform node on the object's Active, so
        // one can be true while the other is false.
        Assert.Equal((true, false), (look.Enabled, tip.Object.Active));
    }

    [Fact]
    public void Parts_adjust_themselves_after_each_start()
    {
        var unit = Body();
        var part = new SceneObject("part", unit.Object);
        part.Add(new NFA_ChangeTransRight { targetPos = V(0, 180) });
        part.Add<NFA_ChangeZDepth>();
        // The parts were added to a unit that had already started, so it is stopped and started
        // again for them to take effect.
        unit.MyStop();
        Start(unit, 77, []);
        World.RunFor(.2, .04);
        Assert.Equal("0,180 0,0,-5", Text(new[] { part.Transform.LocalAngles, part.Transform.LocalPosition }));
    }

    /// <summary>
    /// The scale goes from 1 to 3 in 2 seconds, so after 1 second it is 1 + 2 × 1/2 = 2. Stopping
    /// the horse there must end the blend: another second passes and Y is still 2. The rider, which
    /// sat at the horse's place, gets the fight's object as its parent again.
    /// </summary>
    [Fact]
    public void A_blend_of_scale_and_a_rider_end_with_the_life_of_the_unit()
    {
        var (horse, rider) = (Body(at: new(5, 0)), Body());
        Do(rider, "NFA_UnitAddCreatorTrans sunUnit=me fatherUnit=horse", ("horse", horse.GetInfo()));
        Do(horse, "NFA_ChangeUnitScale unitTrans=place singleValue=3 zhou=1 haveProcess=true changeTime=2");
        World.RunFor(1, .04);
        Near(new(5, 0), PlaceOf(rider));
        horse.MyStop();
        World.RunFor(1, .04);
        Assert.Equal(2, horse.Transform.LocalScale.Y, .05f);
        Assert.Same(Fight.Object, rider.Object.Parent);
    }

    /// <summary>
    /// The expression two*2 names skill 4, whose cooldown of 99 is still running. It is used, once,
    /// only in the case with ignoreCondition=true.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("ignoreCondition=true needSync=true", 1)]
    public void A_tree_uses_a_skill_that_is_ready_or_made_ready(string parameters, int uses)
    {
        List<NFUseSkillEvent> used = [];
        Unit.OnUseSkill += used.Add;
        Unit.skillInfos.Add(new() { id = 4, cost = 5, nowCdTime = 99 });
        Do(Unit, $"NFA_UnitUseSkill useSkillName=two*2 targetPos=a {parameters}");
        Assert.Equal(uses, used.Count);
    }

    [Fact]
    public void Synced_values_are_what_they_were_when_the_packet_left()
    {
        // RunNode leaves the node waiting for its packet, where Do would already have run the
        // frames. The 9s written in the meantime must give way to the values that were sent, 2 and
        // (1,2).
        var tree = RunNode(Unit, "NFA_SyncValue needSync=true syncValues=n,at syncTypes=float,Vector3", ("n", 2f), ("at", V(1, 2)));
        tree.SetP("n", 9f);
        tree.SetP("at", V(9));
        World.RunFor(.2, .04);
        Assert.Equal((2, V(1, 2), true), (tree.GetP<float>("n"), tree.GetP<Vector3>("at"), Done(tree)));
    }

    [Fact]
    public void Records_are_made_for_units_to_come()
    {
        // YP_9 is found among the servants, so its records are of type NFServant, although the row
        // is empty.
        GamePara.nfservant = new() { ["YP_9"] = [] };
        Do(Unit, "NFA_UnitInfoPre team=2 templateID=YP_9 ID=id IDList=ids", ("id", 70), ("ids", new List<int> { 71 }));
        Assert.All([70, 71], id => Assert.True(NFUnit.GetUnit(0, id) is { preCreate: true, teamType: TeamType.Right, level: 4, type.Name: nameof(NFServant) }));
        // No row was added for YP_0, so the node reports an error. Do would fail on that, hence
        // RunNode; Assert.Single also shows that no other error was raised.
        RunNode(Unit, "NFA_UnitInfoPre templateID=YP_0 ID=id", ("id", 72));
        Assert.Contains("无法查找YP_0的类型", Assert.Single(Errors));
    }

    /// <summary>The members of an object that a text such as "speed=1,2 mass=3" names, in the same form.</summary>
    static string Members(object owner, string like) => string.Join(' ', like.Split(' ').Select(pair => pair.Split('=')[0]).Select(name =>
        $"{name}={Text(owner.GetType().GetField(name)?.GetValue(owner) ?? owner.GetType().GetProperty(name)!.GetValue(owner))}"));
}
