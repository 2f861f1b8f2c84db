using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// Turns raw mouse reports into events for the objects under the pointer. Events bubble up from the hit object to the first handler. The order for
/// one press: down, begin drag, drags, up, click, end drag.
/// </summary>
static class PointerRouter
{
    static readonly Press[] Presses = [new(PointerButton.Left), new(PointerButton.Right), new(PointerButton.Middle)];
    static readonly List<SceneObject> Entered = [];
    static readonly PointerEvent Hover = new();

    /// <summary>One button from its press to its release.</summary>
    sealed class Press(PointerButton button)
    {
        public readonly PointerEvent Event = new() { Button = button };
        public bool Held;

        /// <summary>The object that gets the click if the button is released over it.</summary>
        public SceneObject? Clicked;
    }

    public static SceneObject? Over => Hover.Over.Live();

    public static void Reset()
    {
        Hover.Over = null;
        Entered.Clear();
        foreach (var press in Presses) Clear(press);
    }

    /// <summary>Dispatches this frame's reports, then updates the hover, since objects may have moved under a still pointer.</summary>
    public static void Run(ReadOnlySpan<PointerReport> reports, Vector2 position)
    {
        foreach (var report in reports)
        {
            switch (report.Kind)
            {
                case PointerEventKind.Down:
                    Move(report.Position);
                    Down(Presses[(int)report.Button], report.Position);
                    break;
                case PointerEventKind.Up:
                    Move(report.Position);
                    Up(Presses[(int)report.Button], report.Position);
                    break;
                case PointerEventKind.Wheel:
                    Move(report.Position);
                    Hover.Wheel = report.Wheel;
                    PointerEvents.Send(PointerEvents.Taker(Hover.Over, PointerEventKind.Wheel), PointerEventKind.Wheel, Hover);
                    Hover.Wheel = default;
                    break;
            }
        }
        Move(position);
    }

    static void Move(Vector2 position)
    {
        Hover.Delta = position - Hover.Position;
        Hover.Position = position;
        Hover.Over = HitTest.Front(position)?.Object;
        TellHover();
        foreach (var press in Presses)
            if (press.Held) Drag(press, position);
    }

    /// <summary>An object counts as entered while the pointer is on it or on anything below it in the tree.</summary>
    static void TellHover()
    {
        var i = 0;
        while (i < Entered.Count)
        {
            var left = Entered[i];
            if (left.IsLive() && IsWithin(Hover.Over, left))
            {
                i++;
                continue;
            }
            Entered.RemoveAt(i);
            PointerEvents.Send(left, PointerEventKind.Exit, Hover);
        }
        for (var at = Hover.Over; at is not null; at = at.Parent)
        {
            if (Entered.Contains(at)) continue;
            Entered.Add(at);
            PointerEvents.Send(at, PointerEventKind.Enter, Hover);
        }
    }

    static void Down(Press press, Vector2 position)
    {
        if (press.Held) return;
        press.Held = true;
        var e = press.Event;
        var over = Hover.Over;
        e.Position = position;
        e.PressPosition = position;
        e.Delta = default;
        e.Over = over;
        e.Camera = over?.FindAbove<Canvas>()?.Camera;
        press.Clicked = PointerEvents.Taker(over, PointerEventKind.Click);
        e.Pressed = PointerEvents.Taker(over, PointerEventKind.Down) ?? press.Clicked;
        e.Dragged = PointerEvents.Taker(over, PointerEventKind.Drag);
        PointerEvents.Send(e.Pressed, PointerEventKind.Down, e);
    }

    static void Drag(Press press, Vector2 position)
    {
        var e = press.Event;
        e.Over = Hover.Over;
        if (!e.Dragging)
        {
            if (e.Dragged is null || Vector2.Distance(position, e.PressPosition) < Pointer.DragThreshold) return;
            e.Dragging = true;
            // When an ancestor takes the drag, such as the list around a button, the press is cancelled and won't click.
            if (e.Dragged != press.Clicked) press.Clicked = null;
            if (e.Dragged != e.Pressed)
            {
                PointerEvents.Send(e.Pressed, PointerEventKind.Up, e);
                e.Pressed = null;
            }
            PointerEvents.Send(e.Dragged, PointerEventKind.BeginDrag, e);
        }
        e.Delta = position - e.Position;
        e.Position = position;
        if (e.Delta != default) PointerEvents.Send(e.Dragged, PointerEventKind.Drag, e);
    }

    static void Up(Press press, Vector2 position)
    {
        if (!press.Held) return;
        var e = press.Event;
        if (e.Dragged is null) e.Position = position;
        press.Held = false;
        PointerEvents.Send(e.Pressed, PointerEventKind.Up, e);
        if (press.Clicked.IsLive() && PointerEvents.Taker(Hover.Over, PointerEventKind.Click) == press.Clicked && !ClickPause.Covers(press.Clicked, position))
        {
            ClickPause.Note(press.Clicked, position);
            PointerEvents.Send(press.Clicked, PointerEventKind.Click, e);
        }
        if (e.Dragging) PointerEvents.Send(e.Dragged, PointerEventKind.EndDrag, e);
        Clear(press);
    }

    static void Clear(Press press)
    {
        var e = press.Event;
        press.Held = false;
        press.Clicked = null;
        e.Dragging = false;
        e.Pressed = null;
        e.Dragged = null;
        e.Over = null;
        e.Camera = null;
    }

    static bool IsWithin(SceneObject? at, SceneObject above)
    {
        for (; at is not null; at = at.Parent)
            if (at == above) return true;
        return false;
    }
}
