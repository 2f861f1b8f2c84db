/*
 * Tests the looping list itself, without a real layout: PlacedList takes each entry's name and
 * place straight from its data. Set hands over the entries and runs a frame, in which the list
 * arranges them and gives items to those that overlap the view. Shown joins the names of the
 * active items in child order, so it tells both what is visible and what lies on top.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

/// <summary>A view of 100 x 100 on content of 400 x 400 whose lower left corner it shows.</summary>
public sealed class VScrollLoopTests : UiTest
{
    readonly PlacedList list;

    public VScrollLoopTests()
    {
        var view = Make("view", 100, 100);
        // With anchors and pivot at zero an entry's coordinates are those of the view; moving the
        // content by -60 makes the view show x from 60 to 160.
        var content = new SceneObject("content", new UiRect { AnchorMin = default, AnchorMax = default, Pivot = default, SizeDelta = new(400) }, view);
        var row = new SceneObject("row", new UiRect { AnchorMin = new(0, 1), AnchorMax = new(1, 1) }, view) { Active = false };
        list = view.Add(new PlacedList { Content = content.Rect, ItemTemplate = row.Rect });
    }

    string Shown => string.Concat(list.Content.Object.Children.ToArray().Where(item => item.Active).Select(item => item.Name));

    void Set(params ReadOnlySpan<(string Name, Area Place)> entries)
    {
        list.SetDataList([.. entries.ToArray().Select(entry => (object)entry)]);
        World.RunFrame(.02);
    }

    [Fact]
    public void What_overlaps_the_view_has_an_item_where_the_entry_lies()
    {
        // The view spans 0 to 100. b starts at 100 and only touches the edge, so it gets no item;
        // c ends at -20 + 21 = 1 and does.
        Set(("a", new(10, 20, 50, 30)), ("b", new(100, 0, 50, 50)), ("c", new(-20, 90, 21, 100)), ("d", new(130, 100, 10, 10)));
        Assert.Equal("ac", Shown);
        var item = list.Content.Object.Child("a")!.Rect;
        Assert.Equal((new Vector2(10, 20), new Vector2(50, 30)), (item.GetOffsetMin(), item.Size));

        list.Content.AnchoredPosition = new(-60, 0);
        World.RunFrame(.02);
        Assert.Equal("b", Shown);
        // At half scale the view covers x from 120 to 320 and y from 0 to 200 of the entries,
        // which takes in b and d. The change counts without another frame.
        list.Scale = .5f;
        Assert.Equal("bd", Shown);
        // The items made for a and c were used again for b and d.
        Assert.Equal(2, list.Made);
    }

    [Fact]
    public void Later_entries_lie_over_earlier_ones()
    {
        Set(("a", new(0, 0, 50, 50)), ("b", new(150, 0, 50, 50)), ("c", new(40, 0, 200, 50)));
        // The view moves from a and c to b and c. The item for b comes into use after the one for
        // c, yet must lie before it.
        list.Content.AnchoredPosition = new(-100, 0);
        World.RunFrame(.02);
        Assert.Equal("bc", Shown);
    }

    [Fact]
    public void A_check_hides_entries_and_some_keep_their_items()
    {
        Set(("a", new(0, 0, 50, 50)), ("b", new(50, 0, 50, 50)), ("c", new(150, 0, 50, 50)));
        var hidden = "";
        list.OnItemHidden += entry => hidden += entry.Name;
        list.CheckFun = entry => entry.Name != "b";
        list.FlushContent();
        Assert.Equal(("a", "b"), (Shown, hidden));

        // a now lies outside the view but keeps its item and isn't reported as hidden. Clear below
        // removes it all the same, again without a report.
        list.Entries[0].DontDestroy = true;
        list.Content.AnchoredPosition = new(-200, 0);
        World.RunFrame(.02);
        Assert.Equal(("a", "b"), (Shown, hidden));
        list.Clear();
        World.RunFrame(.02);
        Assert.Equal((0, "b"), (list.Content.Object.ChildCount, hidden));
    }

    [Fact]
    public void Only_the_first_entry_of_an_object_is_taken_out()
    {
        // Boxed once, so both entries hold the same object.
        object twice = ("a", new Area(0, 0, 50, 50));
        list.AddDataRange([twice, ("b", new Area(0, 0, 50, 50)), twice]);
        World.RunFrame(.02);
        list.RemoveData(twice);
        World.RunFrame(.02);
        // Had the last one been taken out, the order would be "ab".
        Assert.Equal("ba", Shown);
    }

    [Fact]
    public void Another_template_replaces_the_items()
    {
        Set(("a", new(0, 0, 50, 50)));
        list.ItemTemplate = Make("other", 10, 10).Rect;
        // The tag is set before the frame in which the item is made anew, so the item carries it;
        // its name still comes from the entry.
        list.ItemTemplate.Object.Tag = "other";
        World.RunFrame(.02);
        Assert.Equal("other", list.Content.Object.Child("a")!.Tag);
    }

    sealed class PlacedList : VScrollLoop
    {
        public int Made;

        public PlacedList() => OnCreateItem += _ => Made++;

        public List<LoopData> Entries { get; private set; } = [];

        protected override void Arrange(List<LoopData> entries)
        {
            Entries = entries;
            // Data holds a boxed tuple, so the cast works only for exactly (string, Area); the
            // names of its parts don't matter.
            foreach (var entry in entries) (entry.Name, entry.Rect) = ((string, Area))entry.Data!;
        }
    }
}
