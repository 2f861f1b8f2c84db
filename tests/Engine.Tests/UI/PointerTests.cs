/*
 * Checks which object gets which pointer event and in what order: clicks, drags, hovering, hit
 * tests and the pauses that hold back clicks. Small components derived from Tells write each event
 * they get into the one list of the test, so events of several objects stand in their true order.
 * Told turns that list into text and empties it, so each comparison covers only what happened
 * since the last one. Box makes the square, touchable objects that Hand then clicks and drags.
 */
using System.Numerics;

namespace Keepfall.Engine.Tests;

public class PointerTests : UiTest
{
    readonly List<string> told = [];

    class Tells : Component
    {
        public List<string> Told = null!;

        /// <summary>
        /// The star marks events sent while a drag is under way, which shows just when a press
        /// turns into one.
        /// </summary>
        protected void Tell(string what, PointerEvent e) => Told.Add($"{Name} {what}{(e.Dragging ? "*" : "")}");
    }

    sealed class Clicks : Tells, IPointerDown, IPointerUp, IPointerClick
    {
        public void OnPointerDown(PointerEvent e) => Tell("down", e);
        public void OnPointerUp(PointerEvent e) => Tell("up", e);
        public void OnPointerClick(PointerEvent e) => Tell("click", e);
    }

    sealed class Drags : Tells, IBeginDrag, IDrag, IEndDrag
    {
        public void OnBeginDrag(PointerEvent e) => Tell("begin", e);
        public void OnDrag(PointerEvent e) => Tell("drag", e);
        public void OnEndDrag(PointerEvent e) => Tell("end", e);
    }

    sealed class Hovers : Tells, IPointerEnter, IPointerExit
    {
        public void OnPointerEnter(PointerEvent e) => Tell("enter", e);
        public void OnPointerExit(PointerEvent e) => Tell("exit", e);
    }

    SceneObject Box(string name, float size, SceneObject? parent = null, Vector2 at = default)
    {
        var made = Make(name, size, size, parent, at);
        made.Add<Image>();
        return made;
    }

    string Told()
    {
        var all = string.Join(", ", told);
        told.Clear();
        return all;
    }

    [Fact]
    public void A_drag_on_the_pressed_object_still_clicks_between_up_and_end()
    {
        var card = Box("card", 100);
        card.Add(new Clicks { Told = told });
        card.Add(new Drags { Told = told });
        Hand.Click(card);
        Assert.Equal("card down, card up, card click", Told());
        // 30 from the middle is still on the card, which reaches 50, so letting go there clicks as
        // well; 200 is off it and doesn't.
        Hand.Drag(card, new(30, 0), .02f);
        Hand.Release();
        Assert.Equal("card down, card begin*, card drag*, card up*, card click*, card end*", Told());
        Hand.Drag(card, new(200, 0), .02f);
        Hand.Release();
        Assert.Equal("card down, card begin*, card drag*, card up*, card end*", Told());
    }

    [Fact]
    public void A_drag_that_belongs_to_the_list_ends_the_press_of_a_button_in_it()
    {
        var list = Box("list", 300);
        list.Add(new Drags { Told = told });
        var row = Box("row", 100, list);
        row.Add(new Clicks { Told = told });
        // Has no handlers of its own, so a press on it goes up to the row.
        var label = Box("label", 50, row);
        Hand.Click(label);
        Assert.Equal("row down, row up, row click", Told());
        Hand.Drag(label, new(20, 0), .02f);
        Hand.Release();
        // The drag goes to the list, not to the pressed row. The row is let go before the drag
        // begins and gets no click.
        Assert.Equal("row down, row up*, list begin*, list drag*, list end*", Told());
    }

    [Fact]
    public void A_small_tremble_is_a_click_in_place()
    {
        var map = Box("map", 300);
        map.Add(new Drags { Told = told });
        var places = new List<Vector2>();
        map.Add(new Records { Places = places });
        Hand.Press(new Vector2(600, 400));
        // A move of 5 (4 across, 3 up) is too small for a drag, and even the release is told at
        // the place of the press.
        Hand.MoveTo(new Vector2(604, 403));
        Hand.Release();
        Assert.Equal("", Told());
        Assert.Equal([new(600, 400), new(600, 400)], places);
    }

    sealed class Records : Component, IPointerDown, IPointerUp
    {
        public List<Vector2> Places = null!;

        public void OnPointerDown(PointerEvent e) => Places.Add(e.Position);
        public void OnPointerUp(PointerEvent e) => Places.Add(e.Position);
    }

    [Fact]
    public void Enter_and_exit_go_on_during_a_drag_and_count_what_lies_below()
    {
        var card = Box("card", 100);
        card.Add(new Hovers { Told = told });
        card.Add(new Drags { Told = told });
        var icon = Box("icon", 50, card);
        Hand.MoveTo(icon);
        // From the icon to a bare spot of its card: the pointer never left the card, so there is
        // one enter and no exit.
        Hand.MoveTo(PointerScript.PlaceOf(card, new(40, 0)));
        Assert.Equal("card enter", Told());
        Hand.Press(Pointer.Position);
        Hand.MoveTo(PointerScript.PlaceOf(card, new(100, 0)));
        Hand.MoveTo(icon);
        Assert.Equal("card exit, card begin*, card drag*, card enter, card drag*", Told());
        // Switched off under a resting pointer the card hears neither an exit nor the end of its
        // drag. Back on, it is entered anew without the pointer moving.
        card.Active = false;
        World.RunFrame(.02);
        card.Active = true;
        World.RunFrame(.02);
        Assert.Equal("card enter", Told());
    }

    [Fact]
    public void Touches_go_to_what_is_drawn_last_and_takes_them()
    {
        Box("below", 100).Add(new Clicks { Told = told });
        var above = Box("above", 100);
        above.Add(new Clicks { Told = told });
        var image = above.Get<Image>()!;

        string Hit()
        {
            // Else it would be a double click.
            World.RunFrame(.5);
            Hand.Click(above);
            // The name of whoever heard the first event, or an empty string if nobody did.
            return Told().Split(' ')[0];
        }

        Assert.Equal("above", Hit());
        // Being invisible doesn't let touches through, neither by colour nor by the alpha of a
        // group; Touchable and BlocksRaycasts decide that.
        image.Color = Color.Clear;
        Assert.Equal("above", Hit());
        image.Touchable = false;
        Assert.Equal("below", Hit());
        image.Touchable = true;
        var group = above.Add(new CanvasGroup { Alpha = 0 });
        Assert.Equal("above", Hit());
        group.BlocksRaycasts = false;
        Assert.Equal("below", Hit());
        group.BlocksRaycasts = true;
        above.MoveFirst();
        Assert.Equal("below", Hit());
        // An order of its own beats the place among the siblings, where it is now first and so
        // behind.
        above.Add(new Canvas { OverrideOrder = true, Order = 10 });
        Assert.Equal("above", Hit());
        // Switched off it still keeps the click from what lies behind.
        above.Get<Clicks>()!.Enabled = false;
        Assert.Equal("", Hit());

        List<UiVisual> all = [];
        HitTest.All(PointerScript.PlaceOf(above), all);
        Assert.Equal(["above", "below"], all.Select(v => v.Name));
        // Refills the list rather than adding to it. Asked for one canvas, it leaves out "above",
        // which has had its own since it got an order.
        HitTest.All(PointerScript.PlaceOf(above), all, Canvas);
        Assert.Equal(["below"], all.Select(v => v.Name));
    }

    [Fact]
    public void The_second_click_of_a_double_click_never_reaches_what_the_first_one_has_opened()
    {
        var icon = Box("icon", 100);
        icon.Add(new Clicks { Told = told });
        Hand.Click(icon);
        Hand.Click(icon);
        Assert.Equal("icon down, icon up, icon click, icon down, icon up, icon click", Told());
        var dialog = Box("dialog", 300);
        dialog.Add(new Clicks { Told = told });
        // The same place again at once, but now the dialog lies there: it hears the press and
        // release without a click. Elsewhere on the dialog a click counts immediately, and here
        // too after half a second.
        Hand.Click(icon);
        Assert.Equal("dialog down, dialog up", Told());
        Hand.Click(PointerScript.PlaceOf(dialog, new(100, 0)));
        Assert.Equal("dialog down, dialog up, dialog click", Told());
        World.RunFrame(.5);
        Hand.Click(icon);
        Assert.Equal("dialog down, dialog up, dialog click", Told());
    }

    [Fact]
    public void After_a_claim_lists_and_the_place_of_the_last_click_pause_for_half_a_second()
    {
        var button = Box("button", 100, at: new(-300, 0));
        var other = Box("other", 100, at: new(300, 0));
        var list = Box("list", 100);
        var row = Box("row", 100, list);
        var scroll = list.Add(new ScrollView { Content = row.Rect, Horizontal = false });
        foreach (var box in new[] { button, other, row }) box.Add(new Clicks { Told = told });

        string Clicked()
        {
            // The button comes first, while its place is still that of the last click; any other
            // click before it would move that place on.
            foreach (var box in new[] { button, row, other }) Hand.Click(box);
            var clicked = told.Where(static what => what.EndsWith("click", StringComparison.Ordinal)).Select(static what => what.Split(' ')[0]).ToList();
            told.Clear();
            return string.Join(' ', clicked);
        }

        Hand.Click(button);
        told.Clear();
        ClickPause.Begin();
        // The button is held back for its place and the row for being in a list; only the third
        // box is neither.
        Assert.Equal("other", Clicked());
        World.RunFrame(.5);
        Assert.Equal("button row other", Clicked());
        ClickPause.Begin();
        // With Horizontal on, the row clicks in spite of the pause. The other box was clicked last
        // before Begin, but two clicks elsewhere come before its turn.
        scroll.Horizontal = true;
        Assert.Equal("button row other", Clicked());
    }

    [Fact]
    public void A_mask_lets_touches_through_outside_and_an_error_stops_nobody()
    {
        var view = Box("view", 100);
        view.Add<RectMask>();
        var content = Box("content", 400, view);
        content.Add(new Clicks { Told = told });
        // 150 is on the content, which reaches 200, but outside the view, which reaches 50.
        Hand.Click(PointerScript.PlaceOf(content, new(150, 0)));
        Assert.Equal("", Told());
        content.Add<Throws>();
        Hand.Click(content);
        Assert.Equal("content down, content up, content click", Told());
        // The error is reported once, with the path of the object, and the other handlers there
        // still got all three events.
        Assert.Contains("canvas/view/content", Assert.Single(Errors));
    }

    sealed class Throws : Component, IPointerDown
    {
        public void OnPointerDown(PointerEvent e) => throw new InvalidOperationException("no");
    }
}
