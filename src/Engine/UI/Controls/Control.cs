namespace Keepfall.Engine;

/// <summary>Base of UI controls: the interactable flag and the pressed state.</summary>
public abstract class Control : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    bool interactable = true;
    bool held;
    bool under;

    /// <summary>When false the player can't use it, but it still blocks touches.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            interactable = value;
            ShowState();
        }
    }

    public ControlState State { get; private set; }

    public event Action<ControlState>? StateChanged;

    public virtual void OnPointerDown(PointerEvent e) => SetPress(true, true);

    public virtual void OnPointerUp(PointerEvent e) => SetPress(false, under);

    public virtual void OnPointerEnter(PointerEvent e) => SetPress(held, true);

    public virtual void OnPointerExit(PointerEvent e) => SetPress(held, false);

    /// <summary>True once the control has been enabled. Before that its fields are still being set, and setters raise no events.</summary>
    private protected bool Complete { get; private set; }

    private protected override void RunningChanged()
    {
        Complete = true;
        SetPress(false, false);
    }

    void SetPress(bool isHeld, bool isUnder)
    {
        (held, under) = (isHeld, isUnder);
        ShowState();
    }

    void ShowState()
    {
        var state = !interactable ? ControlState.Disabled : held && under ? ControlState.Pressed : ControlState.Normal;
        if (state == State) return;
        State = state;
        StateChanged?.Invoke(state);
    }
}
