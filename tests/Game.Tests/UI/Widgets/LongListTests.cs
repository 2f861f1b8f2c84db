/*
 * Checks a list of ten thousand entries that keeps just enough rows to fill its view and moves
 * them around. Rows are reused, so neither their number nor their order among the children says
 * what is seen; Shown therefore drops inactive rows and sorts the rest by height.
 */
namespace Keepfall.Game.Tests;

public sealed class LongListTests : WidgetPageTest
{
    readonly SceneObject page;
    readonly LoopScrollViewV players;

    public LongListTests()
    {
        page = Open("long-lists");
        players = page.Child("players")!.Get<LoopScrollViewV>()!;
    }

    /// <summary>The rows that can be seen, from the top down.</summary>
    string[] Shown => [.. from row in players.Content.Object.Children.ToArray() where row.Active
        orderby -row.Rect.LocalPosition.Y select row.Child("number")!.Get<Text>()!.Text];

    [Fact]
    public void A_list_of_ten_thousand_needs_only_the_rows_in_view()
    {
        Assert.Equal(["1", "2", "3", "4", "5", "6", "7"], Shown);
        Click(page, "last");
        Assert.Equal("10000", Shown[^1]);
        Click(page, "first");
        Hand.Drag(players.Object, new(0, 200));
        Hand.Release();
        World.RunFor(3);
        // How far the list runs on after the drag isn't fixed, only that it has moved on.
        Assert.True(int.Parse(Shown[0]) > 2);
        // Seven rows fit, and after jumps to both ends and a drag at most two spares exist.
        Assert.InRange(players.Content.Object.ChildCount, 7, 9);
    }

    [Fact]
    public void The_others_close_up_when_a_row_goes()
    {
        Click(page, "remove");
        Assert.Equal(["2", "3", "4", "5", "6", "7", "8"], Shown);
        players.Load([]);
        // An empty list may keep its rows for later, but none stays active.
        Assert.Equal(0, players.Content.Object.Children.ToArray().Count(row => row.Active));
    }
}
