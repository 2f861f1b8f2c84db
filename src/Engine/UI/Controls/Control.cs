namespace Keepfall.Engine;

/// <summary>What controls share: they can be switched off for the player alone, and know whether they are being pressed.</summary>
public abstract class Control : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    bool interactable = true;
    bool held;
    bool under;

    /// <summary>Whether the player can use it. Off, it still takes the touches, so that nothing behind it does.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            interactable = value;
            ShowState();
        }
    }

    /// <summary>Normal, pressed or disabled: what its looks follow.</summary>
    public ControlState State { get; private set; }

    /// <summary>Looks and motions listen to this.</summary>
    public event Action<ControlState>? StateChanged;

    public virtual void OnPointerDown(PointerEvent e) => SetPress(true, true);

    public virtual void OnPointerUp(PointerEvent e) => SetPress(false, under);

    public virtual void OnPointerEnter(PointerEvent e) => SetPress(held, true);

    public virtual void OnPointerExit(PointerEvent e) => SetPress(held, false);

    /// <summary>Whether it ran before. Until then its values are still being put together, and nobody is told of them.</summary>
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
