/*
 * Checks which units come into contact and what they are told about it. Add makes units one wide
 * and one high, Note writes their events into the shared list heard, and Heard runs one step and
 * returns and empties that list, so an assertion sees only what is new since the last one. A
 * meeting is told once, while touching is tracked with an enter and a leave event. The last tests
 * cover the size of a collider and the scale and animation of a unit.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public class ContactTests : BattleTest
{
    /// <summary>
    /// One flag per kind of unit, in the order Stage, Role, Arrow, Servant, RangeItem; 1 ignores
    /// the kind and 0 takes it in. A unit has one such list for its own side and one for the other
    /// sides.
    /// </summary>
    const string All = "0,0,0,0,0", Nobody = "1,1,1,1,1";

    readonly List<string> heard = [];

    /// <summary>
    /// Physics has to be running before a test adds its first unit.
    /// </summary>
    public ContactTests() => Fight.Object.Add<NFPhysic2D>().MyStart();

    /// <summary>A unit one wide and one high that touches all others, but for what its row says.</summary>
    T Add<T>(string name, TeamType side, float x, string my = Nobody, string other = All, int accept = 1) where T : NFColliderUnit, new()
    {
        var body = new SceneObject(name);
        body.Transform.Position = new(x, 0, 0);
        body.Add<BoxShape>();
        body.Add<StateAnimator>();
        var unit = body.Add<T>();
        unit.Init(new() { ["ignoremy"] = my, ["ignoreother"] = other, ["accept"] = accept });
        Start(unit, side);
        return unit;
    }

    void Start(NFColliderUnit unit, TeamType side) => Begin(unit, 0, NFUnit.GetID(), Fight.GetTeam(side), null, new());

    void Note(NFColliderUnit unit)
    {
        unit.OnCollide += e => heard.Add($"{e.from!.Name} meets {e.target!.Name}");
        unit.OnCollideTriggerEnter += e => heard.Add($"{e.from!.Name} touches {e.target!.Name}");
        unit.OnCollideTriggerLeave += e => heard.Add($"{e.from!.Name} leaves {e.target!.Name}");
    }

    string Heard()
    {
        Step();
        var all = string.Join(", ", heard);
        heard.Clear();
        return all;
    }

    /// <summary>
    /// The second list covers both other sides: for Right, a 1 for stages there ignores LStage and
    /// MStage. A null stands for all 15 layers, the only case here in which allIgnore is true.
    /// </summary>
    [Theory]
    [InlineData(TeamType.Left, Nobody, All, "LStage LRole LArrow LServant LRangeItem", false)]
    [InlineData(TeamType.Right, "0,1,0,0,0", "1,0,0,0,0", "RRole LStage MStage", false)]
    [InlineData(TeamType.Middle, All, "0,0,1,0,1", "LArrow RArrow LRangeItem RRangeItem", false)]
    [InlineData(TeamType.Left, Nobody, Nobody, null, true)]
    public void A_side_ignores_kinds_of_units_by_their_layers(TeamType side, string my, string other, string? ignored, bool all)
    {
        string[] layers = [.. from letter in "LRM" from kind in (string[])["Stage", "Role", "Arrow", "Servant", "RangeItem"] select letter + kind];
        var mask = NFPhysic2D.GetMaskLayers(side, my, other, out var allIgnore);
        // A set bit in the mask means contact, so the ignored layers are those whose bit is 0.
        Assert.Equal((ignored?.Split(' ') ?? layers).Order(), layers.Where(layer => (mask >> Layers.Number(layer) & 1) == 0).Order());
        Assert.Equal(all, allIgnore);
    }

    [Fact]
    public void A_list_of_flags_that_is_too_short_is_an_error_each_time()
    {
        // Asked twice because the same bad input must fail again and not return a remembered
        // result.
        for (var i = 0; i < 2; i++)
            Assert.Equal("数据错误:  1,1,1,1  " + All, Assert.Throws<QelException>(() => NFPhysic2D.GetMaskLayers(TeamType.Left, "1,1,1,1", All, out _)).Message);
    }

    [Fact]
    public void Units_meet_once_and_are_tracked_while_they_touch()
    {
        // At .8 apart, two units of width 1 overlap by .2. Both are noted, but b has accept 0 and
        // so tells nothing from its side.
        var (a, b) = (Add<NFArrow>("a", TeamType.Left, 0), Add<NFServant>("b", TeamType.Right, .8f, accept: 0));
        Note(a);
        Note(b);
        Assert.Equal("a meets b, a touches b", Heard());
        Assert.Equal("", Heard());
        b.Transform.Position = new(3, 0, 0);
        Assert.Equal("a leaves b", Heard());
        // Half widths of .5 + .5 make exactly 1, and edges that just meet count as touching. The
        // two have met before, so there is no new meeting.
        b.Transform.Position = new(1, 0, 0);
        Assert.Equal("a touches b", Heard());

        // Another life is another unit.
        b.nfCollider.MyStop();
        Assert.Equal("a leaves b", Heard());
        b.nfCollider.MyStart(b);
        Assert.Equal("a meets b, a touches b", Heard());
        // Forgets whom a has met but not whom it touches, so the next step tells of a meeting
        // without a new touch.
        a.nfCollider.ClearTrrigger();
        Assert.Equal("a meets b", Heard());
    }

    [Fact]
    public void Both_must_take_each_other_in_unless_one_ignores_that()
    {
        // Here a takes in stages of the other side, but the third flag of b ignores arrows. One
        // refusal is enough until a stops asking for the target's filter.
        var (a, _) = (Add<NFArrow>("a", TeamType.Left, 0), Add<NFStage>("b", TeamType.Right, 0, other: "0,0,1,0,0"));
        Note(a);
        Assert.Equal("", Heard());
        a.nfCollider.ignoreTargetFilter = true;
        Assert.Equal("a meets b, a touches b", Heard());
    }

    [Fact]
    public void Filters_are_changed_from_what_the_row_says_and_open_a_unit_that_began_closed()
    {
        var a = Add<NFRangeItem>("a", TeamType.Left, 0, other: Nobody);
        Add<NFRole>("hero", TeamType.Right, 0);
        Add<NFArrow>("arrow", TeamType.Right, 0);
        Note(a);
        Assert.Equal("", Heard());
        a.nfCollider.IgnoreFilter(role: false);
        Assert.Equal("a meets hero, a touches hero", Heard());
        // The change starts from the row and not from the previous call: role goes back to 1, so
        // hero is left in the same step in which arrow is met.
        a.nfCollider.IgnoreFilter(arrow: false, onlyCheckOther: true);
        Assert.Equal((Nobody, "1,1,0,1,1"), (a.nfCollider.tempIgnoreMy, a.nfCollider.tempIgnoreOther));
        Assert.Equal("a meets arrow, a touches arrow, a leaves hero", Heard());
        a.nfCollider.ResetFilter();
        Assert.Equal("a leaves arrow", Heard());
    }

    [Fact]
    public void A_unit_that_changes_sides_touches_its_old_friends()
    {
        var a = Add<NFArrow>("a", TeamType.Left, 0);
        var friend = Add<NFServant>("friend", TeamType.Left, 0);
        Note(a);
        Assert.Equal("", Heard());
        // The lists stay as they are, but own and other side swap: the unit ignored its own side,
        // and friend no longer belongs to it. The layer must follow, as others find the unit by
        // it.
        a.team = Fight.teamR;
        Assert.Equal(Layers.Number("RArrow"), a.Object.Layer);
        Assert.Equal("a meets friend, a touches friend", Heard());

        // Also in the middle of a step's contacts.
        a.OnCollide += _ => a.team = Fight.teamL;
        a.nfCollider.ClearTrrigger();
        Assert.Equal("a meets friend, a touches friend", Heard());
        // The handler moved a back to the left during the meeting. That step still told of the
        // touch, but the next is silent, without even a leave.
        Assert.Equal("", Heard());
        Assert.Empty(Errors);
    }

    [Fact]
    public void An_ignored_unit_is_touched_but_never_met()
    {
        var (a, b) = (Add<NFArrow>("a", TeamType.Left, 0), Add<NFServant>("b", TeamType.Right, 0));
        Note(a);
        a.OnCollides += all => heard.Add($"{all.Length} in a step");
        // Ignoring a unit holds back only the meeting: the touch is still tracked, and OnCollides
        // still counts the contact. Once b is no longer ignored the meeting follows, without a
        // second touch.
        a.nfCollider.IgnoreUnit(b);
        Assert.Equal("a touches b, 1 in a step", Heard());
        a.nfCollider.UnIgnoreUnit(b);
        Assert.Equal("a meets b, 1 in a step", Heard());
    }

    [Fact]
    public void Each_handler_hears_of_a_meeting_once_even_if_another_fails()
    {
        var a = Add<NFArrow>("a", TeamType.Left, 0);
        Add<NFServant>("b", TeamType.Right, 0);
        // Leave takes itself and one of the two Counts off while the meeting is being told, so a
        // single count is heard. The handler that throws is logged and doesn't keep Count from
        // running.
        a.OnCollide += Leave;
        a.OnCollide += _ => throw new InvalidOperationException("broken");
        a.OnCollide += Count;
        a.OnCollide += Count;
        Assert.Equal("left, counted", Heard());
        Assert.Contains("broken", Assert.Single(Errors));

        void Leave(NFCollideEvent e)
        {
            heard.Add("left");
            a.OnCollide -= Leave;
            a.OnCollide -= Count;
        }

        void Count(NFCollideEvent e) => heard.Add("counted");
    }

    [Fact]
    public void A_body_is_as_large_as_all_its_shapes()
    {
        var body = new SceneObject("body");
        body.Transform.Position = new(5, 5, 0);
        // This box spans x from -.5 to .5 and y from .5 to 2.5, and the wing spans x from 1 to 3
        // and y from 1.5 to 2.5. Together they are 3 + .5 = 3.5 long and 2 high, with the lower
        // edge at .5, wherever the body stands. Without shapes the size falls back to 1 by 1.
        body.Add(new BoxShape { Size = new(1, 2), Offset = new(0, 1.5f) });
        var wing = new SceneObject("wing", body).Add(new BoxShape { Size = new(2, 1), Offset = new(2, 2) });
        var collider = body.Add(new NFCollider { colls = [wing] });
        Assert.Equal((3.5f, 2f, .5f), (collider.Length, collider.Height, collider.HeightOffset));
        var bare = new SceneObject("bare").Add<NFCollider>();
        Assert.Equal((1f, 1f, 0f), (bare.Length, bare.Height, bare.HeightOffset));
    }

    [Fact]
    public void A_unit_grows_stands_still_and_gets_up_and_its_next_life_begins_as_new()
    {
        var unit = Add<NFServant>("a", TeamType.Left, 0);
        unit.AddPRateAdd(NFUnit.StatusType.UNITSCALE, .5f);
        // Growth takes time: after .1 seconds the scale is still between 1 and its goal of 1.5.
        // The second rate adds to the first, 1 + .5 + .5 = 2.
        World.RunFor(.1);
        Assert.InRange(unit.Transform.LocalScale.X, 1.01f, 1.49f);
        unit.AddPRateAdd(NFUnit.StatusType.UNITSCALE, .5f);
        World.RunFor(.3);
        Assert.Equal((2f, new Vector3(2)), (unit.nowScale, unit.Transform.LocalScale));
        unit.AddPConver(NFUnit.StatusType.STOPANIM, true);
        Assert.Equal(0, unit.Get<StateAnimator>()!.Speed);
        // It can't lie on the ground.
        unit.AddPConver(NFUnit.StatusType.FELL, true);
        Assert.False(unit.GetStatusP<bool>(NFUnit.StatusType.FELL));

        // Scale and stopped animation come from statuses that must not outlive the unit, so the
        // same object starts again at 1 for both.
        unit.MyStop();
        unit.Init(unit.baseInfo);
        Start(unit, TeamType.Left);
        Assert.Equal((1f, 1f), (unit.nowScale, unit.Get<StateAnimator>()!.Speed));
    }
}
