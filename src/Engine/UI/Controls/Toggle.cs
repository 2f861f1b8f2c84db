namespace Keepfall.Engine;

/// <summary>A switch that a click turns on and off.</summary>
public class Toggle : Control, IPointerClick
{
    bool on;

    public bool On
    {
        get => on;
        set
        {
            if (on == value) return;
            on = value;
            if (!Complete) return;
            ShowMarks();
            OnChanged?.Invoke(value);
            Changed?.Invoke(value);
        }
    }

    /// <summary>Shown while it is on.</summary>
    public SceneObject? OnMark { get; set; }

    /// <summary>Shown while it is off.</summary>
    public SceneObject? OffMark { get; set; }

    public SoundClip? Sound { get; set; }

    /// <summary>The calls that the template bound to a change.</summary>
    public Callback<bool>? OnChanged { get; set; }

    public event Action<bool>? Changed;

    private protected override void RunningChanged()
    {
        base.RunningChanged();
        if (Running) ShowMarks();
    }

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (!Interactable || e.Button != PointerButton.Left) return;
        if (Sound is not null) SoundPlayer.Play(Sound);
        On = !on;
    }

    void ShowMarks()
    {
        if (OnMark.IsLive()) OnMark.Active = on;
        if (OffMark.IsLive()) OffMark.Active = !on;
    }
}
