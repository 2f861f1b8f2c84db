/*
 * Opens the studio's view on a small running tree and checks that it shows the current action, the
 * values and the errors, and that clicks steer the tree. The constructor builds what the tree
 * needs in order: content, clock, fight, unit, then the tree and its view. The test is one
 * sequence, in which each step relies on where the last one left the tree.
 */
using Keepfall.ContentBuilder;
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

/// <summary>Watches a tree and meddles with it as designers do in the studio.</summary>
public sealed class TreeViewTests : UiTest
{
    readonly NFActionTree tree;
    readonly TreeView view;

    public TreeViewTests()
    {
        Assert.Empty(ProjectContent.Open(_ => { }));
        new SceneObject("clock").Add<QelFixedUpdateManager>().MyStart();
        new SceneObject("fight").Add<NFFight>().Object.Add<NFFightSync>().startCountdown = 1;
        var unit = new SceneObject("unit").Add<NFUnit>();
        unit.Init([]);
        unit.MyStart(0, 0, null, null, new());
        // The way out of the entry is barred by a condition that is false. Action 1 waits pause*2,
        // which is 0.5*2 = 1 s, and action 2 asks for a value that doesn't exist, so it fails when
        // reached.
        tree = NFActionTree.Create(unit, NFTreeInfo.CreateTree(HashtableTool.JsonToHashtable("""
            {
              "name": "巡逻",
              "actions": {
                "-1": {"id": -1, "class": "NFA_Entry"}, "-2": {"id": -2, "class": "NFA_Exit"},
                "1": {"id": 1, "class": "NFA_WaitTime", "params": {"waitTime": "pause*2"}}, "2": {"id": 2, "class": "NFA_WaitTime", "params": {"waitTime": "missing"}}
              },
              "transitions": [
                {"startid": -1, "endid": 1, "class": "NFTransition", "logicalexpre": "<FALSE>"},
                {"startid": 1, "endid": 2, "class": "NFTransition"}, {"startid": 2, "endid": -2, "class": "NFTransition"}
              ],
              "collecters": {"pause": {"name": "pause", "class": "NFCL_CustomFloat", "params": {"val": 0.5}}}
            }
            """))!, null);
        tree.MyStart();
        view = Assets.Load<Template>("ui", "studio", "tree").Create(Canvas.Object).Get<TreeView>()!;
        view.Show([tree], "");
        World.RunFor(.5);
    }

    [Fact]
    public void It_shows_where_the_tree_stands_and_what_goes_wrong()
    {
        Assert.Equal(tree.entry, tree.currentAction);
        // Clicking the label of a way takes it in spite of its condition.
        Hand.Click(World.FindAll<TreeWayLine>().Find(way => way.Label.Text == "<FALSE>")!.Plate.Object);
        // Short of the 1 s that action 1 waits, so the tree still stands there.
        World.RunFor(.3);
        var card = Card("1 WaitTime");
        Assert.Same(card.Current, card.Face.Sprite);
        Assert.Contains("Entry  →  1 WaitTime", view.Steps.Text);
        Assert.Contains("0.5", view.Values.Text);
        Assert.Equal("", view.Error.Text);

        // Now 1.3 s have passed since the click, so action 2 has been reached and its error shown.
        World.RunFor(1);
        Assert.Contains("行为树:巡逻单位:2--NFA_WaitTime", view.Error.Text);

        // Clicking a card sends the tree back to that action, even after an error.
        Hand.Click(Card("1 WaitTime").Object);
        World.RunFor(.1);
        Assert.Equal(1, tree.currentAction!.id);
    }

    static TreeNodeCard Card(string title) => World.FindAll<TreeNodeCard>().Find(card => card.Title.Text == title)!;
}
