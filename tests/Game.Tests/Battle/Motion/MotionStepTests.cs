/*
 * Checks how a unit's motion turns forces, rates, floors and synced statuses into speed and place.
 * A test builds a unit with Body, sets up its motion, advances it with Step or World.RunFor and
 * reads the result. A step lasts .04 seconds, so speed 5 moves 0.2, and many expected numbers rest
 * on that. Later tests pair a sender with a receiver or with its prototype and check that both end
 * in the same place; there the order of taking a status, handing it over and stepping matters.
 */
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game.Tests;

public class MotionStepTests : MotionTest
{
    /// <summary>
    /// The speed changes first and the place follows the new speed: gravity 10 gives -0.4 and then
    /// -0.016, shown as -0.02. Mass divides impulse and resistance, 6/2 = 3 and 50/2 × 0.04 = 1,
    /// but not the control force, 10 × 0.04 = 0.4. Resistance greater than the speed stops it at 0
    /// and doesn't reverse it. The limit, the side rate and IGNORETRANSFORM alter the place and
    /// leave the speed at 5, while FROZEN and CANTRIGHTMOVE clear the speed.
    /// </summary>
    [Theory]
    [InlineData("nothing", "5", "0.2")]
    [InlineData("gravity", "5,-0.4", "0.2,-0.02")]
    [InlineData("impulse", "5,3", "0.2,0.12")]
    [InlineData("resistance", "4", "0.16")]
    [InlineData("too much resistance", "0", "0")]
    [InlineData("torque", "0,5", "0,0.2")]
    [InlineData("steering", "4.6", "0.18")]
    [InlineData("limit", "5", "0.1")]
    [InlineData("side rate", "5", "0.6")]
    [InlineData("frozen", "0", "0")]
    [InlineData("not to the right", "0", "0")]
    [InlineData("not moved", "5", "0")]
    public void One_step_at_speed_5_with_mass_2(string what, string speed, string place)
    {
        var unit = Body(row: new() { ["mass"] = 2f });
        var motion = unit.trans!;
        motion.SetSpeed(5, 0);
        switch (what)
        {
            case "gravity": motion.SetGravity(10); break;
            case "impulse": motion.AddImpulse(0, 6); break;
            case "resistance": motion.AddResistance(50, 0); break;
            case "too much resistance": motion.AddResistance(5000, 0); break;
            // Solved backwards for a turn of 90 degrees in one step: torque / 2 × .04 = 90, which
            // swings the speed from (5,0) to (0,5).
            case "torque": motion.AddTorque(90 * 2 / .04f); break;
            // No target speed is set, so the control force pulls the speed towards 0: 5 − 0.4 =
            // 4.6.
            case "steering": motion.SetControlForceX(10); break;
            // The rectangle runs from -1 to 0.1 on X, so the move of 0.2 is cut to 0.1.
            case "limit": (motion.limitBound, motion.UseLimitBounds) = (new(-1, -1, 1.1f, 2), true); break;
            case "side rate": unit.AddPConver(RIGHTSPEEDRATE, 4f); break;
            case "frozen": unit.AddPConver(FROZEN, true); break;
            case "not to the right": unit.AddPConver(CANTRIGHTMOVE, true); break;
            case "not moved": unit.AddPConver(IGNORETRANSFORM, true); break;
        }
        Step();
        Assert.Equal((speed, place), (Text(motion.speed), Text(PlaceOf(unit))));
    }

    /// <summary>
    /// A limit of 5 a second allows 5 × .04 = 0.2 a step, so after three steps the rate is only at
    /// 1.4, still on its way to 2.
    /// </summary>
    [Fact]
    public void The_speed_rate_falls_at_once_and_rises_by_its_limit()
    {
        var unit = Body(row: new() { ["maxspeedratechange"] = 5f });
        unit.AddPConver(SPEEDRATE, 2f);
        Step(3);
        Assert.Equal(1.4f, unit.trans!.lastSpeedRate, .001f);
        unit.RemovePConver(SPEEDRATE, 2f);
        Step(2);
        Assert.Equal(1, unit.trans.lastSpeedRate);
    }

    [Fact]
    public void Steering_turns_no_sharper_than_allowed()
    {
        var motion = Body(row: new() { ["maxDeflection"] = 30f }).trans!;
        motion.SetSpeed(1, 0);
        // The forces of 1000 set next could change the speed by 40 in a step, enough to reach the
        // target, 90 degrees away, at once. The limit of 30 holds the turn back to a slope of one
        // half, and atan 0.5 is 26.57 degrees.
        motion.SetTargetSpeed(0, 1);
        (motion.controlForceX, motion.controlForceY) = (1000, 1000);
        Step();
        Assert.Equal(26.57f, VectorTool.GetAngle(motion.speed.WithZ()), .01f);
    }

    /// <summary>
    /// From 40 the unit arrives at about √(2 × 30 × 40) = 49, or 2 a step. That exceeds the floor's
    /// thickness of 1, so a step can end beyond the floor without ever ending inside it. The
    /// floor's top is at 0; by bounds, the 1 x 1 body rests with its centre .5 higher.
    /// </summary>
    [Theory]
    [InlineData(false, 3, 0)]
    [InlineData(false, 40, 0)]
    [InlineData(true, 3, .5f)]
    [InlineData(true, 40, .5f)]
    public void A_falling_unit_lands_and_stays_however_fast_it_came(bool byBounds, float height, float rest)
    {
        var floor = Platform(Fight.teamL, new(-5, -1, 10, 1));
        var unit = Body(new() { checkStage = true, checkStageByBounds = byBounds }, new() { ["gravity"] = 30f, ["standmy"] = 1 }, new(0, height));
        Step(100);
        Assert.Same(floor, unit.trans!.stage);
        Near(new(0, rest), PlaceOf(unit));

        // Without its floor the unit must fall again: ten steps are 0.4 seconds, or about 2.4
        // down.
        floor.MyDestroy(null);
        Step(10);
        Assert.False(unit.trans.IsGround());
        Assert.True(PlaceOf(unit).Y < -1);
    }

    [Fact]
    public void A_table_jump_passes_a_floor_from_below_and_lands_on_it()
    {
        Platform(Fight.teamL, new(-5, -1, 10, 1));
        // This floor reaches from 1 to 2, so a jump from 0 has to go through it before it can land
        // on top.
        var upper = Platform(Fight.teamL, new(-5, 1, 10, 1));
        var unit = Body(new() { checkStage = true, useConstJumpSpeed = true }, new() { ["gravity"] = 30f, ["standmy"] = 1, ["jumpspeed"] = 18f });
        var motion = unit.trans!;
        Step();
        motion.Jump(0, 0);
        Step(2);
        Assert.Equal(16.22f, motion.speed.Y, .01f);
        // A second jump in the air has no effect: jumpTime stays at the two steps already flown, 2
        // × .04, and doesn't begin again.
        motion.Jump(0, 0);
        Assert.Equal(.08f, motion.jumpTime);
        Step(40);
        Assert.Equal((upper, true), (motion.stage, motion.IsGround()));
    }

    /// <summary>
    /// At speed 250 the shot moves 10 a step, from 0 to 10, and doesn't overlap the body around 5
    /// at the end of either step. Only a check along the way finds it. The contact doesn't stop the
    /// shot, so it is at 20 in both cases.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void A_fast_unit_meets_what_it_would_have_leapt_over(bool sweeps, int contacts)
    {
        new SceneObject("physics").Add<NFPhysic2D>().MyStart();
        Body(row: new() { ["ignoreother"] = "0,0,0,0,0" }, at: new(5, 0), side: Fight.teamR);
        var shot = Body(new() { needInsertCheck = sweeps }, new() { ["accept"] = 1, ["ignoreother"] = "0,0,0,0,0" });
        var met = 0;
        shot.OnCollide += _ => met++;
        shot.trans!.SetSpeed(250, 0);
        Step(2);
        Assert.Equal((contacts, "20"), (met, Text(PlaceOf(shot))));
    }

    /// <summary>
    /// The list holds displacements, not places: 1 and then 2 lead to 1 and 3, and a loop adds them
    /// again. At half rate an entry is spread over two steps, .5 + .5 and then 1 + 1.
    /// </summary>
    [Theory]
    [InlineData(false, 1, "1 3 3 3")]
    [InlineData(true, 1, "1 3 4 6")]
    [InlineData(false, .5f, "0.5 1 2 3")]
    public void A_displacement_list_is_followed_step_by_step(bool loop, float rate, string places)
    {
        var unit = Body();
        unit.AddPConver(SPEEDRATE, rate);
        // This step brings the rate into force before the list begins.
        Step();
        unit.trans!.SetPosList([V(1), V(2)], loop, useSpeedChange: true);
        // ToList is needed because Text joins the elements of an IList only; a lazy sequence would
        // print as its type and run no steps.
        Assert.Equal(places, Text(Enumerable.Range(0, 4).Select(_ =>
        {
            Step();
            return PlaceOf(unit);
        }).ToList()));
    }

    /// <summary>
    /// Free flight at speed 2 for 50 steps reaches 4. The barrier lies at 2 and the body extends .5
    /// above its centre, so a stopped unit is at 1.5. The rising servant is stopped only where
    /// passDown is true and the barrier's kinds include servant.
    /// </summary>
    [Theory]
    [InlineData("servant", true, 1.5f)]
    [InlineData("servant", false, 4)]
    [InlineData("role", true, 4)]
    public void A_barrier_stops_those_it_is_for(string kind, bool passDown, float height)
    {
        Fight.teamL.tackleStructs[new(V(-5, 2), V(5, 2), .1f, passDown, false, [kind])] = null!;
        var unit = Body<NFServant>();
        // Without a control force, steering can't pull the speed of 2 towards the target of 0.
        unit.trans!.controlForceY = 0;
        unit.trans.SetSpeed(0, 2);
        Step(50);
        Assert.Equal(height, PlaceOf(unit).Y, .15f);
    }

    [Fact]
    public void A_step_allocates_nothing()
    {
        Platform(Fight.teamL, new(-500, -1, 1000, 1));
        var unit = Body(new() { checkStage = true, useConstJumpSpeed = true }, new() { ["gravity"] = 30f, ["standmy"] = 1, ["jumpspeed"] = 18f });
        unit.trans!.SetControlForceX(50);
        // The running move, with an expression for its speed, and the added rate put their own
        // work into the measured steps as well.
        RunNode(unit, "NFA_LineMove moveDic=4 speed=speedrate*0.01 checkSpeedChange=true flyTime=1000");
        unit.AddPRateAdd(SPEEDRATE, .5f);
        Assert.Equal(0, GarbageOf(Hop));

        void Hop()
        {
            Step(5);
            unit.trans.Jump(0, 0);
            Step(40);
        }
    }

    [Fact]
    public void A_receiver_follows_the_statuses_of_its_sender()
    {
        Platform(Fight.teamL, new(-50, -1, 100, 1));
        var (sender, receiver) = (Walker(NFTransformType.Sender), Walker(NFTransformType.Reciver));
        // The fight's sync no longer handles the sender, so Relay passes its statuses on by hand.
        NFFightSync.current!.UnRegistorTransformUpdate(sender);
        Relay(2);
        // This target contradicts the sender's, and the statuses have to replace it.
        receiver.SetTargetSpeed(-9, 0);
        sender.SetControlForceX(100);
        sender.SetTargetSpeed(3, 0);
        Relay(10);
        sender.Jump(0, 8);
        Relay(5);
        Assert.False(receiver.IsGround());
        sender.AddImpulse(-10, 2);
        Relay(5);
        sender.unit.PlaceAt(V(20, 3));
        Relay(60);
        Assert.True(PlaceOf(sender.unit).X > 20);
        Near(PlaceOf(sender.unit), PlaceOf(receiver.unit));

        NFTransform Walker(NFTransformType role)
        {
            var motion = Body(new() { checkStage = true }, new() { ["gravity"] = 30f, ["standmy"] = 1 }).trans!;
            motion.SetType(role);
            return motion;
        }

        // The status is handed over before the step, so both units work out the same step from the
        // same state.
        void Relay(int steps)
        {
            for (var i = 0; i < steps; i++)
            {
                receiver.SetStatus(sender.GetStatus());
                Step();
            }
        }
    }

    [Fact]
    public void Statuses_that_arrive_together_push_once()
    {
        var (sender, receiver) = (Body().trans!, Body().trans!);
        sender.SetType(NFTransformType.Sender);
        receiver.SetType(NFTransformType.Reciver);
        NFFightSync.current!.UnRegistorTransformUpdate(sender);
        // Both statuses reach the receiver before it takes a step. If the impulse were applied for
        // each of them, the receiver would end further along than the sender.
        sender.AddImpulse(10, 5);
        var pushed = sender.GetStatus();
        Step();
        receiver.SetStatus(pushed);
        receiver.SetStatus(sender.GetStatus(always: true));
        Step(10);
        Near(PlaceOf(sender.unit), PlaceOf(receiver.unit));
    }

    [Fact]
    public void An_order_within_a_step_finds_a_sender_and_its_prototype_in_the_same_place()
    {
        Platform(Fight.teamL, new(-50, -1, 100, 1));
        var unit = Body(new() { checkStage = true }, new() { ["gravity"] = 30f, ["standmy"] = 1 });
        var motion = unit.trans!;
        unit.PlaceAt(V(0, 3));
        Step();
        // Its routine runs after the unit's step, and before all that starts later.
        unit.StartQelTask(HopOnceLanded());
        // The type is set only after the routine has started, so the routine's jump comes before
        // the prototype's turn within a step. The jump must still move both alike.
        motion.SetType(NFTransformType.Sender);
        Step(30);
        Assert.True(PlaceOf(unit).Y > 1);
        Assert.Equal(unit.Transform.Position, motion.prototype!.Transform.Position);

        System.Collections.IEnumerator HopOnceLanded()
        {
            while (!motion.IsGround()) yield return null;
            motion.Jump(0, 15);
        }
    }

    [Fact]
    public void With_a_low_threshold_a_sender_waits_for_its_own_status()
    {
        var motion = Body().trans!;
        motion.SetType(NFTransformType.Sender);
        // The threshold is static, so finally puts the old value back, or later tests would run
        // with 10. Under that value a new speed stays at zero until the sender's own status has
        // returned.
        var usual = NFTransform.perfectSync;
        NFTransform.perfectSync = 10;
        try
        {
            motion.SetSpeed(2, 0);
            Assert.Equal(Vector2.Zero, motion.speed);
            World.RunFor(.2, .04);
            Assert.Equal(new(2, 0), motion.speed);
        }
        finally
        {
            NFTransform.perfectSync = usual;
        }
    }

    [Fact]
    public void A_receiver_takes_over_while_the_other_client_is_silent()
    {
        var motion = Body<Mover>(client: 1).trans!;
        motion.SetType(NFTransformType.Reciver);
        // These are 255 × .04 = 10.2 seconds without a word from client 1, after which the
        // receiver has become the sender.
        Step(255);
        Assert.Equal(NFTransformType.Sender, motion.type);
        // The prototype is kept in a local so that its Active flag can still be read after the
        // event has turned the motion back into a receiver.
        var copy = motion.prototype!;
        NFFightSync.current!.ReciveEvent(new System.Collections.Hashtable { [(byte)18] = (byte)1, [(byte)10] = (byte)2 });
        Assert.Equal((NFTransformType.Reciver, false), (motion.type, copy.Active));
    }
}
