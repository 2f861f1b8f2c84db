/*
 * Runs two fights side by side, hands what client 0 says to client 1, and compares when nodes
 * start and units end. A frame of the first client returns its messages, and the second takes them
 * in through Hear before its own frame, so that order matters. Client 0 decides; client 1 has to
 * follow even where its own power would make its tree faster or slower. Nothing is carried back
 * from client 1.
 */
namespace Keepfall.Game.Tests;

/// <summary>Two clients play one fight. Their trees have different values, so that each would take another time for the way to the sync node.</summary>
public class TwoClientTests
{
    /// <summary>
    /// The value power sets both the wait before the sync node and what that node starts with: 1
    /// gives 0.1 s and 2, 9 gives 0.9 s and 18. A start with the wrong client's value therefore
    /// shows in Starts.
    /// </summary>
    const string InTree = """
        1 NFA_WaitTime waitTime=power/10
        2 SyncProbe needSync=true power=power*2
        3 Stay
        = power NFCL_CustomFloat val=0
        -1>1
        1>2
        2>3
        """;

    const string InPart = """
        1 NFA_WaitTime waitTime=power/10
        2 NFAChildActionTree 子树的起始ID=10 子树的结束ID=3
        3 Stay
        10 NFA_WaitTime waitTime=power/10
        11 SyncProbe needSync=true power=power*2
        = power NFCL_CustomFloat val=0
        -1>1
        1>2
        2>3
        10>11
        11>3
        """;

    const string Unsynced = """
        1 NFA_WaitTime waitTime=power/10
        2 Stay
        = power NFCL_CustomFloat val=0
        -1>1
        1>2
        """;

    [Theory]
    [InlineData(InTree, 1, 9)]
    [InlineData(InTree, 9, 1)]
    [InlineData(InPart, 1, 9)]
    [InlineData(InPart, 1, 1.5f)]
    [InlineData(InPart, 9, 1)]
    public void Both_start_a_node_with_the_values_of_the_one_that_decides(string tree, float power, float otherPower)
    {
        const int FramesOnTheWay = 3;
        var (one, two) = (FightClient.Open(0, tree, power), FightClient.Open(1, tree, otherPower));
        var way = new Queue<byte[][]>();
        var starts = new List<(string, string)>();
        for (var i = 0; i < 60; i++)
        {
            // The queue holds messages back for three frames: what is said in frame 0 is heard in
            // frame 3.
            way.Enqueue(one.Frame());
            if (way.Count > FramesOnTheWay)
                foreach (var said in way.Dequeue()) two.Hear(said);
            Assert.Empty(two.Frame());
            // Keeps changes only. The empty list yields a pair of nulls, so the pair of empty
            // strings counts as the first change.
            if (starts.LastOrDefault() != (one.Starts, two.Starts)) starts.Add((one.Starts, two.Starts));
            if (two.Starts != "") Assert.Equal((2, 2, 2, 2), ((int)one.Node, (int)two.Node, (int)one.Switches, (int)two.Switches));
        }
        var both = $"{power * 2}";
        Assert.Equal([("", ""), (both, ""), (both, both)], starts);
        Assert.Equal("", (string)one.Faults + two.Faults);
    }

    /// <param name="power">Tenths of a second until the other client's tree is as far as the owner's.</param>
    /// <param name="frames">Until the unit is gone there. The owner destroys it in the tenth.</param>
    [Theory]
    [InlineData(5, 13)]
    [InlineData(100, 14)]
    public void A_unit_ends_on_both_the_other_gives_its_trees_as_much_time_first(float power, int frames)
    {
        // With 5 the other tree needs 0.5 s and the unit goes once it has caught up. With 100 it
        // would need 10 s, so an end in frame 14 shows that the wait has a limit.
        var (one, two) = (FightClient.Open(0, Unsynced, 1), FightClient.Open(1, Unsynced, power));
        for (var i = 0; i < 40; i++)
        {
            if (i == 10) one.DestroyUnit();
            foreach (var said in one.Frame()) two.Hear(said);
            // Asked of the client that does not decide, this must not end the unit, although it is
            // repeated in each frame.
            two.DestroyUnit();
            two.Frame();
            Assert.Equal((i > 10, i >= frames), ((bool)one.UnitIsGone, (bool)two.UnitIsGone));
        }
        Assert.Equal("", (string)one.Faults + two.Faults);
    }

    [Fact]
    public void What_a_unit_had_begun_when_it_died_happens_on_both()
    {
        var (one, two) = (FightClient.Open(0, InTree, 1), FightClient.Open(1, InTree, 1));
        for (var i = 0; i < 20; i++)
        {
            foreach (var said in one.Frame()) two.Hear(said);
            two.Frame();
            // Its node is reached, and starts a frame later.
            if ((int)one.Switches == 2) one.DestroyUnit();
        }
        Assert.Equal(("2", "2", true, true), ((string)one.Starts, (string)two.Starts, (bool)one.UnitIsGone, (bool)two.UnitIsGone));
    }

    [Fact]
    public void What_a_script_ends_on_its_owners_client_alone_ends_on_both()
    {
        var (one, two) = (FightClient.Open(0, Unsynced, 1), FightClient.Open(1, Unsynced, 1));
        // Comes before the first frame, so the messages of the frames below are the only way for
        // client 1 to learn of it.
        one.EndUnitHere();
        for (var i = 0; i < 10; i++)
        {
            foreach (var said in one.Frame()) two.Hear(said);
            two.Frame();
        }
        Assert.Equal((true, true), ((bool)one.UnitIsGone, (bool)two.UnitIsGone));
    }
}
