/*
 * Flies projectiles through a fight and checks their launch, their path, what ends them and what a
 * contact does to both sides. Shoot fires an arrow from the origin along the x axis with the
 * values of Shot, to which a test adds its own; targets stand in its way. Play and Step move the
 * clock, and results are read from health, penetration, Active and the team's list of arrows. The
 * last test measures what flight, harm and contacts allocate.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public class ArrowTests : CombatTest
{
    /// <summary>
    /// At speed 10 an arrow covers 0.4 units in a step of 0.04 s, which the distances and times
    /// below rely on. A key repeated in the added row replaces the one here.
    /// </summary>
    const string Shot = "flytype=1 speed=10 attack=10 hp=30 ";

    NFArrow Shoot(string row, TeamType side = TeamType.Left, byte client = 0) => Spawn<NFArrow>(side, Shot + row, aim: new(20, 0), client: client);

    /// <summary>
    /// The target is straight above, which tells the two directions apart: an offset or velocity
    /// along y follows the target, one along x the way the unit faces. The offset equals the length
    /// of 0.5.
    /// </summary>
    [Theory]
    [InlineData(NFArrow.Straight, 0, .5f, 0, 10)]
    [InlineData(NFArrow.ForwardOffsetToTarget, 0, .5f, 10, 0)]
    [InlineData(NFArrow.Forward, .5f, 0, 10, 0)]
    [InlineData(NFArrow.ForwardNoOffset, 0, 0, 10, 0)]
    [InlineData(NFArrow.Steered, .5f, 0, 0, 0)]
    public void The_kind_of_flight_gives_start_and_velocity(int kind, float x, float y, float speedX, float speedY)
    {
        var arrow = Spawn<NFArrow>(TeamType.Left, $"flytype={kind} speed=10 length=0.5", aim: new(0, 8));
        Assert.Equal((new Vector3(x, y, 0), new Vector2(speedX, speedY)), (arrow.originalPos, arrow.trans!.speed));
    }

    /// <summary>
    /// Two launch angles reach the same target; pathtype=1 takes the steep one, whose peak lies
    /// above 10.
    /// </summary>
    [Theory]
    [InlineData(12, 0)]
    [InlineData(-12, 0)]
    [InlineData(12, 1)]
    public void A_parabola_comes_down_on_its_target_facing_its_way(float x, int high)
    {
        var arrow = Spawn<NFArrow>(TeamType.Left, $"flytype=0 speed=8.5 length=0.5 gravity=1.6 pathtype={high}", aim: new(x, 1));
        var (nearest, peak) = (float.MaxValue, 0f);
        for (var i = 0; i < 300; i++)
        {
            Step();
            nearest = MathF.Min(nearest, Vector2.Distance(arrow.Transform.Position.XY(), new(x, 1)));
            peak = MathF.Max(peak, arrow.Transform.Position.Y);
        }
        // Positions are sampled once a step, and at speed 8.5 a step covers about 0.34 units, so
        // the closest sample may miss the target by a little.
        Assert.InRange(nearest, 0, .4f);
        Assert.Equal(high == 1, peak > 10);
        // The dot product of two unit vectors is 1 when they point the same way.
        Assert.InRange(Vector2.Dot(arrow.Transform.Right.XY(), arrow.trans!.speed.Unit()), .999f, 1.001f);
    }

    /// <summary>
    /// The flight ends at the first step that reaches the limit: nine steps make 3.6 units and ten
    /// make 4, past 3.9; two steps take 0.08 s and three 0.12 s, past 0.1.
    /// </summary>
    [Theory]
    [InlineData("len=3.9", 10, "")]
    [InlineData("destroyTime=0.1", 3, "suicide")]
    [InlineData("destroyTime=0.1 destroyTime_Fight=true", 3, "suicide")]
    public void Range_or_time_end_the_flight(string row, int steps, string tags)
    {
        var arrow = Shoot(row);
        string? ended = null;
        arrow.OnMyDestroy += e => ended = $"{e!.tags}";
        Play((steps - 1) * .04f);
        Assert.Equal([arrow], Fight.teamL.arrows);
        Play(.04f);
        Assert.Equal(tags, ended);
        Assert.Empty(Fight.teamL.arrows);
    }

    [Fact]
    public void The_speed_ramp_replaces_its_last_entry()
    {
        var arrow = Shoot("frameAddSpeedRate=0.05");
        Step(3);
        // Three steps of 0.05 add up to 0.15. If entries piled up instead of being replaced, 0.05
        // + 0.1 + 0.15 would give 1.3.
        Assert.Equal(1.15f, arrow.GetStatusP<float>(NFUnit.StatusType.SPEEDRATE), .0001f);
    }

    [Fact]
    public void Passing_through_a_wall_costs_penetration_and_health_and_the_next_one_breaks_it()
    {
        // The walls stand at x = 3, 6 and 9 with hardness 2, 1 and 1.
        NFStage[] walls = [.. ((int[])[2, 1, 1]).Select((hardness, i) => Spawn<NFStage>(TeamType.Right, $"tags=stage hardness={hardness}", x: 3 + 3 * i))];
        var arrow = Shoot("penetration=3 attstagerate=2");
        Play(.4f);
        // After 0.4 s the arrow is at x = 4, behind the first wall, whose hardness 2 leaves 1 of
        // its penetration of 3.
        Assert.Equal((1, 10), (arrow.GetP<int>("penetration"), arrow.hp));
        Assert.Equal([walls[0].GetInfo()!], arrow.GetP<List<NFUnitInfo>>("hitUnitList"));
        Play(1);
        // An attack of 10 at a stage rate of 2 takes 20 from a wall. The second wall uses up the
        // last penetration, so the third stays whole.
        Assert.Equal([80, 80, 100], walls.Select(wall => wall.hp));
        Assert.False(arrow.Active);
        // Penetration is spent on the live value; the row that the arrow was made from keeps its
        // 3.
        Assert.Equal(3, arrow.baseInfo["penetration"]);
    }

    /// <summary>
    /// A plain hit takes 10 and costs the target's hardness of 1. Without penetration the arrow
    /// ends and does no damage. A tag in ignorePeneTags spares the penetration, one in destroyTags
    /// ends the arrow however much is left, and a target with PVP核心 is hit and stops the arrow
    /// although its other tag is on both ignore lists.
    /// </summary>
    [Theory]
    [InlineData("penetration=0", "", 100, false)]
    [InlineData("penetration=1", "", 90, false)]
    [InlineData("penetration=5", "tags=忽视箭矢", 100, true)]
    [InlineData("penetration=1 ignorePeneTags=a,b", "tags=b", 90, true)]
    [InlineData("penetration=1 ignorePeneTags=b ignoreHarmTags=b", "tags=b,PVP核心", 90, false)]
    [InlineData("penetration=5 destroyTags=b", "tags=b", 90, false)]
    [InlineData("penetration=5 attservantrate=3", "", 70, true)]
    public void Tags_and_penetration_decide_a_contact(string row, string target, float left, bool fliesOn)
    {
        var (servant, arrow) = (Spawn<NFServant>(TeamType.Right, "hardness=1 " + target, x: 3), Shoot(row));
        Play(.6f);
        Assert.Equal((left, fliesOn), (servant.hp, arrow.Active));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("volley", 30)]
    [InlineData("another", 20)]
    public void Arrows_of_one_volley_pass_through_each_other(string group, float left)
    {
        var (one, two) = (Shoot(""), Shoot("", TeamType.Right));
        (one.groupId, two.groupId) = ("volley", group);
        // Both arrows start on the same spot, so they touch in this first step, and the group ids
        // have to be set before it. Arrows of different groups take 10 from each other.
        Step();
        Assert.Equal((left, left), (one.hp, two.hp));
    }

    [Theory]
    [InlineData(8, true)]
    [InlineData(-8, false)]
    public void Only_a_rising_arrow_passes_the_ground(float y, bool passes)
    {
        // The tag lets arrows through elsewhere, but not a falling one that meets a stage listed
        // in downs; hardness 99 is far beyond its penetration of 1.
        Fight.teamR.downs.Add(Spawn<NFStage>(TeamType.Right, "hardness=99 tags=忽视箭矢"));
        var arrow = Spawn<NFArrow>(TeamType.Left, Shot + "penetration=1", aim: new(8, y));
        Play(.4f);
        Assert.Equal(passes, arrow.Active);
    }

    [Fact]
    public void Contacts_in_the_hold_window_are_handled_when_it_ends()
    {
        var (servant, arrow) = (Spawn<NFServant>(TeamType.Right, x: 1), Shoot(""));
        arrow.waitColliderTime = .5f;
        Play(.4f);
        Assert.Equal(100, servant.hp);
        // Moves the fight's clock past the window while the world goes on by a single step. The
        // damage therefore comes from the contact that was held back, not from a new one.
        NFFightSync.current!.startCountdown += .5f;
        Play(.04f);
        Assert.Equal(90, servant.hp);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void Online_an_arrow_that_has_hit_is_hidden_until_the_other_client_agrees_or_two_seconds_pass(byte owner, bool otherAnswers)
    {
        NFFightSync.current!.standalone = false;
        Spawn<NFStage>(TeamType.Right, "hardness=1", x: 2);
        var arrow = Shoot("penetration=1", client: owner);
        Play(1);
        Assert.Equal((true, true), (arrow.Active, arrow.GetInfo()!.hidden));
        // The arrow waits near the wall that it hit and does not fly on while hidden.
        Assert.InRange(arrow.Transform.Position.X, 0, 2);
        if (otherAnswers)
        {
            // Plays the answer of the other client: a destroy event of the same arrow under client
            // id 1.
            var others = NFDestroyEvent.OfItself(arrow)!;
            others.clientid = 1;
            arrow.MyDestroySync(others, ignoreSync: true);
        }
        else Play(1.3f);
        // Without an answer 2.3 s have passed, and the hit came after about 0.2 s, so the two
        // seconds are over.
        Assert.False(arrow.Active);
    }

    [Fact]
    public void Flight_allocates_nothing_and_contacts_and_hits_only_their_records()
    {
        const int Steps = 100;
        // The wide wall overlaps the slow arrow all the time, but its tag keeps the contact from
        // ending the flight.
        var wall = Spawn<NFStage>(TeamType.Right, "hp=1000000 tags=stage,忽视箭矢 hardness=0", x: 0, equip: body => body.Get<BoxShape>()!.Size = new(9, 1));
        // Slow, so that it stays in the cells that the contact grid has already made.
        var arrow = Shoot("speed=0.01 frameAddSpeedRate=0.001 destroyTime=99 harmtags=投掷物");
        Assert.Equal(0, BytesOf(() => Step()));

        // Measures the records that a hit needs, a harm event with one tag and an attack event, as
        // the upper bound for a real hit.
        var records = BytesOf(() =>
        {
            var harm = NFHarmEvent.Create(1, 1, null, 1, arrow, wall);
            harm.tags.Add(NFArrow.MY_TAG);
            GC.KeepAlive(NFAttackEvent.Create(1, null, null, false, harm));
        });
        Assert.InRange(BytesOf(() => wall.Harm(NFHarmEvent.Create(1, 1, null, 1, arrow, wall, ignoreHarmSync: true))), 1, records);

        var contactRecord = BytesOf(() => GC.KeepAlive(NFCollideEvent.Create(arrow, wall)));
        Assert.InRange(BytesOf(() =>
        {
            // Forgets the current overlaps, so the next step reports the same wall as a new
            // contact.
            arrow.nfCollider.ClearTrrigger();
            Step();
        }), 1, contactRecord);

        // Gives the average of 100 rounds. The integer division drops a remainder of less than one
        // byte a round.
        static long BytesOf(Action work)
        {
            return GarbageOf(() =>
            {
                for (var i = 0; i < Steps; i++) work();
            }) / Steps;
        }
    }
}
