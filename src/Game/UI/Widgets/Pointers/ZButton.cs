namespace Keepfall.Game;

/// <summary>
/// A button that passes itself to its handlers and shrinks while pressed. It takes drags only if they have a handler; otherwise the enclosing list
/// gets them.
/// </summary>
public class ZButton : Control, IPointerClick, IPointerTaker
{
    public enum Status { UnSelected, Selected }

    PressMotion? motion;

    /// <summary>For callers; the button itself ignores it.</summary>
    public Status status;

    /// <summary>Scale while pressed.</summary>
    public float scale = .7f;

    public event QelEvent<ZButton>? OnClick;

    /// <summary>Raised before <see cref="OnClick"/>.</summary>
    public event QelEvent<PointerEvent>? OnClickBase;

    public event QelEvent<PointerEvent>? OnBDragBase;
    public event QelEvent<PointerEvent>? OnDragBase;
    public event QelEvent<PointerEvent>? OnEDragBase;

    /// <summary>When false it ignores clicks and doesn't animate.</summary>
    public bool enable
    {
        get => Interactable;
        set => SetEnable(value);
    }

    /// <summary>Whether a press is animated.</summary>
    public bool anima
    {
        get;
        set
        {
            field = value;
            motion?.Enabled = value;
        }
    } = true;

    /// <summary>Adds the handler unless it is already subscribed.</summary>
    public void AddListener(QelEvent<ZButton> handler)
    {
        OnClick -= handler;
        OnClick += handler;
    }

    public virtual void SetStatus(Status status) => this.status = status;

    public virtual void SetEnable(bool enable) => Interactable = enable;

    public void OnPointerClick(PointerEvent e)
    {
        if (!enable) return;
        OnClickBase?.Invoke(e);
        Click();
    }

    public bool Takes(PointerEventKind kind) =>
        kind is PointerEventKind.BeginDrag or PointerEventKind.Drag or PointerEventKind.EndDrag && (OnBDragBase ?? OnDragBase ?? OnEDragBase) is not null;

    public void OnPointer(PointerEventKind kind, PointerEvent e)
    {
        if (!enable) return;
        var handlers = kind switch
        {
            PointerEventKind.BeginDrag => OnBDragBase,
            PointerEventKind.Drag => OnDragBase,
            _ => OnEDragBase,
        };
        handlers?.Invoke(e);
    }

    protected virtual void Click() => OnClick?.Invoke(this);

    protected override void OnWake() => motion = Object.Add(new PressMotion { Scale = scale, Enabled = anima });
}
