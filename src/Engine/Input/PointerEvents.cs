namespace Keepfall.Engine;

/// <summary>Finds the handlers of pointer events and calls them.</summary>
public static class PointerEvents
{
    /// <summary>Calls the handlers on this object, not those above it. An error in one is logged and the others go on.</summary>
    public static void Send(SceneObject? to, PointerEventKind kind, PointerEvent e)
    {
        if (!to.IsLive()) return;
        for (var i = 0; i < to.Components.Length; i++)
        {
            var component = to.Components[i];
            if (!component.Running) continue;
            try
            {
                Call(component, kind, e);
            }
            catch (Exception error)
            {
                Log.Error(component, error);
            }
        }
    }

    /// <summary>The nearest object, from this one upwards, that handles events of the kind.</summary>
    public static SceneObject? Taker(SceneObject? from, PointerEventKind kind)
    {
        for (var at = from; at is not null; at = at.Parent)
            foreach (var component in at.Components)
                if (Takes(component, kind)) return at;
        return null;
    }

    static bool Takes(Component component, PointerEventKind kind) => kind switch
    {
        // A disabled control swallows presses and clicks, so that nothing behind it gets them. Drags and the wheel pass through.
        PointerEventKind.Down => component is IPointerDown,
        PointerEventKind.Click => component is IPointerClick,
        _ when !component.Running => false,
        PointerEventKind.Enter => component is IPointerEnter,
        PointerEventKind.Exit => component is IPointerExit,
        PointerEventKind.Up => component is IPointerUp,
        PointerEventKind.BeginDrag => component is IBeginDrag,
        PointerEventKind.Drag => component is IDrag,
        PointerEventKind.EndDrag => component is IEndDrag,
        PointerEventKind.Wheel => component is IWheel,
        _ => false,
    } || component is IPointerTaker taker && taker.Takes(kind);

    static void Call(Component component, PointerEventKind kind, PointerEvent e)
    {
        switch (kind)
        {
            case PointerEventKind.Enter: (component as IPointerEnter)?.OnPointerEnter(e); break;
            case PointerEventKind.Exit: (component as IPointerExit)?.OnPointerExit(e); break;
            case PointerEventKind.Down: (component as IPointerDown)?.OnPointerDown(e); break;
            case PointerEventKind.Up: (component as IPointerUp)?.OnPointerUp(e); break;
            case PointerEventKind.Click: (component as IPointerClick)?.OnPointerClick(e); break;
            case PointerEventKind.BeginDrag: (component as IBeginDrag)?.OnBeginDrag(e); break;
            case PointerEventKind.Drag: (component as IDrag)?.OnDrag(e); break;
            case PointerEventKind.EndDrag: (component as IEndDrag)?.OnEndDrag(e); break;
            case PointerEventKind.Wheel: (component as IWheel)?.OnWheel(e); break;
        }
        if (component is IPointerTaker taker && taker.Takes(kind)) taker.OnPointer(kind, e);
    }
}
