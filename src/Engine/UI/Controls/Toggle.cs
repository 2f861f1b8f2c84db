namespace Keepfall.Engine;

/// <summary>A switch that a click turns on and off.</summary>
public class Toggle : Button
{
    bool on;
    Color offColor;

    public bool On
    {
        get => on;
        set
        {
            if (on == value) return;
            on = value;
            if (!Complete) return;
            if (on && OneOfMany) TurnOthersOff();
            ShowMarks();
            OnChanged?.Invoke(value);
            Changed?.Invoke(value);
        }
    }

    /// <summary>Radio button or tab: it turns off when a sibling turns on, not by a click.</summary>
    public bool OneOfMany { get; set; }

    /// <summary>Shown while it is on.</summary>
    public SceneObject? OnMark { get; set; }

    /// <summary>Shown while it is off.</summary>
    public SceneObject? OffMark { get; set; }

    /// <summary>Takes <see cref="OnColor"/> while it is on.</summary>
    public Label? Label { get; set; }

    public Color? OnColor { get; set; }

    /// <summary>The template-bound counterpart of <see cref="Changed"/>.</summary>
    public Callback<bool>? OnChanged { get; set; }

    public event Action<bool>? Changed;

    public override void Click()
    {
        if (on && OneOfMany) return;
        On = !on;
        base.Click();
    }

    private protected override void RunningChanged()
    {
        if (!Complete && Label is not null) offColor = Label.Color;
        base.RunningChanged();
        if (Running) ShowMarks();
    }

    void TurnOthersOff()
    {
        if (Object.Parent is not { } parent) return;
        foreach (var beside in parent.Children)
            if (beside != Object && beside.Get<Toggle>() is { OneOfMany: true } other) other.On = false;
    }

    void ShowMarks()
    {
        if (OnMark.IsLive()) OnMark.Active = on;
        if (OffMark.IsLive()) OffMark.Active = !on;
        if (OnColor is { } color && Label.IsLive()) Label.Color = on ? color : offColor;
    }
}
