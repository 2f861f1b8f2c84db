/*
 * Checks the graph that draws an action tree: where its nodes stand, what clicks do and how
 * highlights fade. The constructor runs a small tree and mirrors it, with nodes added first
 * because each link looks up both its ends.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public class TreeGraphTests : BattleTest
{
    readonly NFActionTree tree;
    readonly TreeGraph graph = new();

    public TreeGraphTests()
    {
        // The way from 1 to 2 has a condition that is never true, so only a click can open it.
        tree = Run("""
            1 Stay
            2 NFA_WaitTime waitTime=2
            3 Stay
            -1>1
            1>2 <FALSE>
            1>-2
            2>3
            3>1
            3>-2
            """);
        var nodes = tree.actions.Values.ToDictionary(action => action, action => new TreeGraphNode(action, null!));
        foreach (var node in nodes.Values) graph.AddNode(node);
        foreach (var way in tree.transitions) graph.AddLink(new TreeGraphLink(way, nodes[way.start], nodes[way.end], null!));
    }

    TreeGraphNode Node(int id) => (TreeGraphNode)graph.GetBaseNodes(false).Single(node => ((TreeGraphNode)node).Action.id == id);

    [Fact]
    public void Nodes_stand_in_lines_by_their_distance_from_the_entry_and_the_exit_last()
    {
        // Three cells of 100 by 50 fit in a line, so five nodes take two lines, 300 by 100. The
        // exit comes after node 3 although it is nearer to the entry.
        var room = graph.Arrange(3, new(100, 50));
        Assert.Equal(new Vector2(300, 100), room);
        Assert.Equal([(50, -25), (150, -25), (250, -25), (50, -75), (150, -75)],
            ((int[])[-1, 1, 2, 3, -2]).Select(id => ((int)Node(id).PosX, (int)Node(id).PosY)));
        Assert.Equal("waitTime 2", Node(2).Explan);
    }

    [Fact]
    public void A_click_opens_a_way_or_sends_the_tree_to_a_node()
    {
        graph.GetLink(Node(1), Node(2), false)!.ClickLink();
        Step();
        Assert.Equal(2, tree.currentAction!.id);
        Node(3).ClickNode();
        Step();
        Assert.Equal(3, tree.currentAction!.id);
        Assert.True(tree.currentAction.Active);
    }

    [Fact]
    public void What_is_pointed_out_throbs_for_five_seconds()
    {
        var (node, link) = (Node(1), graph.GetChildrenLinks(Node(1), false).First());
        node.AddColor = Color.Black;
        link.AddWidth = 8;
        World.RunFrame(2.25);
        // A quarter into a beat the width is 8 * .25 = 2 and the black has risen to .75. The next
        // step reaches 5.5 seconds, and both highlights are cleared.
        Assert.Equal((0.75f, 2f), (node.AddColor.Value.R, link.AddWidth));
        World.RunFrame(3.25);
        Assert.Null(node.AddColor);
        Assert.Null(link.AddWidth);
    }
}
