/*
 * Checks when a sync node starts, with which values, and what happens to packets that come early,
 * twice or malformed. A test builds a tree from text with Run, feeds packets made by Event into
 * the shared relay, lets frames pass, and reads the start values that the SyncProbe at node 2 has
 * noted. Fight.clientId decides the role: left alone, this client decides and sends its own
 * packets; set to 1 before the tree runs, it waits for the other. Packet values must stand in the
 * order in which the node registered its keys, which for SyncProbe is power, then target.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

/// <summary>What a client does with its sync nodes when it is alone.</summary>
public class SyncNodeTests : BattleTest
{
    /// <summary>
    /// Node lines come first, then the tree's values after "=", then the ways, with -1 as the
    /// entry. Tests cut or swap pieces of this text, so its wording must match their Replace calls.
    /// </summary>
    const string Lines = """
        2 SyncProbe needSync=true power=power
        3 Stay
        = power NFCL_CustomFloat val=3
        -1>2
        2>3 <OverTime> @0.2
        """;

    /// <summary>
    /// A unit travels as its client number and id; this pair stands for no unit.
    /// </summary>
    static readonly object?[] nobody = [(byte)10, 0];

    [Fact]
    public void A_node_that_needs_no_sync_starts_at_once()
    {
        var tree = Run(Lines.Replace("needSync=true", ""));
        Assert.Equal([3], Probe(tree).Starts);
    }

    [Fact]
    public void The_client_that_decides_starts_the_node_a_frame_after_it_sent_the_packet()
    {
        var tree = Run(Lines);
        Assert.Empty(Probe(tree).Starts);
        // The change comes after the packet was made. The node still starts with 3, and the
        // packet's value is written back over the 8.
        tree.SetP("power", 8f);
        World.RunFrame(0);
        World.RunFrame(0);
        Assert.Equal([3], Probe(tree).Starts);
        Assert.Equal(3, tree.GetP<int>("power"));
    }

    [Fact]
    public void Who_waits_takes_over_when_the_other_client_falls_silent()
    {
        Fight.clientId = 1;
        var tree = Run(Lines);
        // Nine seconds of silence are still waited out; by twelve this client has started the node
        // itself.
        World.RunFor(9, .04);
        Assert.Empty(Probe(tree).Starts);
        World.RunFor(3, .04);
        Assert.Equal([3], Probe(tree).Starts);
    }

    [Fact]
    public void Who_takes_over_right_after_catching_up_chooses_the_values_itself()
    {
        Fight.clientId = 1;
        var player = new SceneObject("player").Add<ZUserData>();
        player.isQuickly = true;
        var tree = Run("""
            1 NFA_GetUnitId needSync=true uintIdCount=3 collectName=ids
            2 Stay
            = ids NFCL_CustomIntList
            -1>1
            1>2
            """);
        // Nothing has come from the other client for longer than it may be silent.
        Step(260);
        player.isQuickly = false;
        World.RunFor(.4, .04);
        // Node 1 is done and has filled the list with three ids, though no packet ever brought
        // any.
        Assert.Equal(2, tree.currentAction!.id);
        Assert.Equal(3, tree.GetP<List<int>>("ids")!.Count);
    }

    [Fact]
    public void A_node_can_give_up_waiting()
    {
        Fight.clientId = 1;
        var tree = Run(Lines.Replace("needSync=true", "needSync=true checkOverTime=true"));
        // With checkOverTime the wait has an end between 245 and 260 steps, after which the tree
        // goes on to node 3.
        Step(245);
        Assert.Equal(2, tree.currentAction!.id);
        Step(15);
        Assert.Equal(3, tree.currentAction.id);
        Assert.Equal(false, Probe(tree).OverTime);
    }

    [Fact]
    public void Waiting_for_the_other_client_allocates_nothing()
    {
        Fight.clientId = 1;
        Run(Lines);
        // The first seconds absorb what is allocated once at the start. Together with the measured
        // five they make 8, short of the moment when the client would take over.
        World.RunFor(3, .04);
        Assert.Equal(0, GarbageOf(() => World.RunFor(5, .04)));
    }

    [Fact]
    public void The_nodes_between_two_packets_of_one_step_are_not_skipped()
    {
        Fight.clientId = 1;
        var tree = Run("""
            2 NFA_SetTransContorlForce needSync=true unitName=target forceValueX=power
            3 NFA_FloatCalculation calculation=power*2 setKey=doubled
            4 SyncProbe needSync=true power=power
            = power NFCL_CustomFloat
            = doubled NFCL_CustomFloat
            -1>2
            2>3
            3>4
            """);
        // Both packets come in one batch, and node 3 has none of its own. It must run between
        // them: 6 * 2 = 12, where running it after the second packet would give 2.
        Relay.ReciveEvent(new object?[] { Event(1, 0, 2, new object?[] { nobody, 6f }), Event(2, 0, 4, new object?[] { 1f, nobody }) });
        Assert.Equal(12, tree.GetP<float>("doubled"));
    }

    /// <summary>
    /// Each row holds tree index, node id, values and the start of the expected message. The cases
    /// are a tree that does not exist, a node that does not exist or is no sync node, a wrong type
    /// in either place, too few values, and values that are no list.
    /// </summary>
    public static TheoryData<int, int, object?, string> Misfits => new()
    {
        { 5, 2, new object?[] { 1f, nobody }, "找不到行为树:单位YP_1 0-0,树5(),行为2" },
        { -1, 2, new object?[] { 1f, nobody }, "找不到行为树:单位YP_1 0-0,树-1(),行为2" },
        { 0, 9, new object?[] { 1f, nobody }, "找不到行为:单位YP_1 0-0,树0(test),行为9" },
        { 0, 3, new object?[] { 1f, nobody }, "找不到行为:单位YP_1 0-0,树0(test),行为3(Stay)" },
        { 0, 2, new object?[] { "high", nobody }, "同步数据出错:unit:test:2-----power,Single" },
        { 0, 2, new object?[] { 1f, 7 }, "同步数据出错:unit:test:2-----target,NFUnitInfo" },
        { 0, 2, new object?[] { 1f }, "同步数据出错:unit:test:2-----1/2" },
        { 0, 2, 5, "同步数据出错:unit:test:2-----/2" },
    };

    [Theory, MemberData(nameof(Misfits))]
    public void A_packet_that_does_not_fit_is_noted_with_its_place_and_dropped(int index, int node, object? values, string message)
    {
        Fight.clientId = 1;
        // The way from the entry now leads to node 1, so only a packet can bring the tree to node
        // 2.
        var tree = Run("1 Stay\n-1>1\n" + Lines.Replace("-1>2\n", ""));
        Relay.ReciveEvent(new object?[] { Event(1, index, node, values), Event(2, 0, 2, new object?[] { 6f, nobody }) });
        Assert.StartsWith(message, Assert.Single(Errors));
        // Only the good packet's 6 arrives, so the bad one neither starts the node nor blocks its
        // successor. The 40 below is the step count that Event puts under key 95.
        Assert.Equal([6], Probe(tree).Starts);
        Assert.Equal((2, 40), (tree.currentAction!.id, tree.changeActionCount));
    }

    [Fact]
    public void The_cast_of_a_borrowed_skill_that_was_given_back_here_is_dropped()
    {
        Fight.clientId = 1;
        GamePara._allNFLvUpInfo["31"] = new("31", new() { ["lvupvalue"] = "" }, null, null, null);
        GamePara.nfskill = new() { ["31"] = new() { ["id"] = "31" } };
        ConfigFile.trees["31"] = Define("1 Stay\n-1>1");
        Run("1 Stay\n-1>1");
        Unit.LoadSkills([31]);
        Unit.RemoveSkill(31, 0);
        // Tree 1 was the skill's and went with it. Unlike an index that never existed, this one is
        // dropped without an error.
        Relay.ReciveEvent(new object?[] { Event(1, 1, 2, new object?[] { 1f, nobody }) });
        Step(30);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_cast_of_a_borrowed_skill_waits_until_the_delayed_tree_has_given_it()
    {
        Fight.clientId = 1;
        GamePara.nfskill = [];
        foreach (var id in (string[])["31", "32"])
        {
            GamePara._allNFLvUpInfo[id] = new(id, new() { ["lvupvalue"] = "" }, null, null, null);
            GamePara.nfskill[id] = new() { ["id"] = id };
            ConfigFile.trees[id] = Define(Lines);
        }
        Run("""
            1 SyncProbe needSync=true power=power
            2 NFA_WaitTime waitTime=9
            3 NFA_SetTransContorlForce needSync=true unitName=target forceValueX=power
            4 NFA_OperationSkillInfo operationType=14 checkUnit=me inSkillID=31
            = power NFCL_CustomFloat
            = me NFCL_GetSelfUnit
            -1>1
            1>2
            2>3
            3>4
            """);
        // Skill 32 takes tree index 1, so the skill 31 that node 4 hands out becomes tree 2. The
        // third packet names that tree before it exists.
        Unit.LoadSkills([32]);
        object?[] values = [5f, nobody];
        Hashtable[] sent = [Event(1, 0, 1, values), Event(2, 0, 3, new object?[] { nobody, 5f }), Event(3, 2, 2, values)];
        // The three packets get the values 0, 2 and 4 under key 200.
        foreach (var (second, packet) in sent.Index()) packet[(byte)200] = 2f * second;
        Relay.ReciveEvent(sent);
        Step(30);
        Assert.Empty(Errors);
        Assert.Equal([5], Probe(Unit.actionTrees[2]).Starts);
    }

    [Fact]
    public void A_list_from_the_other_client_leaves_out_the_units_that_never_came_here()
    {
        Fight.clientId = 1;
        var tree = Run("""
            1 Stay
            2 NFA_SyncValue needSync=true syncValues=found,power syncTypes=System.Collections.Generic.List<NFUnitInfo>,float
            = found NFCL_CustomUnitList
            = power NFCL_CustomFloat
            -1>1
            """);
        // The first pair is the test's own unit; no unit 77 was ever made here, so it drops out of
        // the list without an error.
        object?[] here = [(byte)0, 0], unknown = [(byte)0, 77];
        Relay.ReciveEvent(new object?[] { Event(1, 0, 2, new object?[] { new object?[] { unknown, here }, 1f }) });
        Step(2);
        Assert.Equal([Unit.GetInfo()!], tree.GetP<List<NFUnitInfo>>("found"));
    }

    /// <summary>
    /// The target, unit 77, is missing in each row. That is an error only when client 0 sends the
    /// packet and nothing has come from client 1 before.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 1)]
    [InlineData(0, 0, true)]
    public void Only_a_client_that_made_all_steps_must_know_the_unit_that_something_is_added_to(byte sender, int errors, bool otherBegan = false)
    {
        Run("1 Stay\n2 NFA_CreateUnitAddTo needSync=true unitType=1 unitTemplateID=BF_1 unitID=id clientID=client targetUnit=foe\n-1>1");
        var attach = Event(1, 0, 2, new object?[] { 5, (byte)0, new object?[] { (byte)1, 77 } });
        if (otherBegan) Relay.ReciveEvent(new Hashtable(attach) { [(byte)16] = 100_000_099, [(byte)18] = (byte)1 });
        attach[(byte)18] = sender;
        Relay.ReciveEvent(attach);
        Step(30);
        Assert.Equal(errors, Errors.Count);
    }

    [Fact]
    public void An_event_is_applied_once_and_waits_for_its_unit()
    {
        var tree = Run(Lines);
        var late = Event(7, 0, 2, new object?[] { 6f, nobody });
        // No unit 33 exists yet, so the event is kept. Its repeat has the same number and is
        // ignored.
        late[(byte)1] = 33;
        Relay.ReciveEvent(late);
        Relay.ReciveEvent(late);
        Step(20);
        var unit = new SceneObject("late").Add<NFUnit>();
        unit.Init([]);
        unit.MyStart(0, 33, null, null, new());
        // The event names tree 0, so this must be the first tree that the new unit gets.
        tree = NFActionTree.Create(unit, Define(Lines), null);
        unit.actionTrees.Add(tree);
        tree.MyStart();
        Step(2);
        // The number is remembered after use as well: a third delivery starts nothing.
        Relay.ReciveEvent(late);
        Assert.Equal([6], Probe(tree).Starts);
    }

    [Fact]
    public void The_use_of_a_skill_reaches_the_node_that_carries_it_out()
    {
        var tree = Run("""
            1 Stay
            2 NFActionUseSkillBase needSync=true useSkillEvent=use
            -1>1
            1>2
            """);
        var use = new NFUseSkillEvent { skillId = 12, from = Unit, targetPos = new(3, 4) };
        tree.actions[2].Arrive(use);
        World.RunFrame(0);
        World.RunFrame(0);
        var applied = tree.GetP<NFUseSkillEvent>("use")!;
        // The node works on another object with equal contents, so changes to the one that arrived
        // do not reach it.
        Assert.NotSame(use, applied);
        Assert.Equal((12, Unit, use.targetPos), (applied.skillId, applied.from, applied.targetPos));
        Assert.Equal(2, tree.currentAction!.id);
    }

    static NFFightSync Relay => NFFightSync.current!;

    static SyncProbe Probe(NFActionTree tree) => (SyncProbe)tree.actions[2];

    /// <summary>
    /// Keys 1 and 3 name the unit, 11 the tree, 13 the node and 16 the number by which repeats are
    /// known. The node's values lie under 99 inside the data.
    /// </summary>
    Hashtable Event(int number, int treeIndex, int node, object? values) => new()
    {
        [(byte)1] = Unit.id, [(byte)3] = Unit.clientId, [(byte)10] = (byte)1, [(byte)11] = treeIndex, [(byte)13] = node, [(byte)16] = number,
        [(byte)14] = new Hashtable { [(byte)99] = values, [(byte)95] = 40 },
    };
}
