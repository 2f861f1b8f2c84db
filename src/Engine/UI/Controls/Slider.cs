namespace Keepfall.Engine;

/// <summary>
/// A value in a range, set by dragging or clicking. Bar and handle are anchored in their parents: the bar reaches up to the value, the handle sits on
/// it. With <see cref="Control.Interactable"/> off it serves as a progress bar.
/// </summary>
public class Slider : Control, IBeginDrag, IDrag, IEndDrag
{
    float value;
    float min;
    float max = 1;

    /// <summary>Clamped to the range. Setting another value raises the change events.</summary>
    public float Value
    {
        get => Clamp(value);
        set => Set(ref this.value, value);
    }

    public float Min
    {
        get => min;
        set => Set(ref min, value);
    }

    public float Max
    {
        get => max;
        set => Set(ref max, value);
    }

    public bool WholeNumbers { get; set; }

    public UiRect? Bar { get; set; }

    public UiRect? Handle { get; set; }

    /// <summary>The template-bound counterpart of <see cref="Changed"/>.</summary>
    public Callback<float>? OnChanged { get; set; }

    public event Action<float>? Changed;

    /// <summary>Where the value lies between the ends, from 0 to 1.</summary>
    [RunTime]
    public float Part
    {
        get => max > min ? (Value - min) / (max - min) : 0;
        set => Value = min + (max - min) * Math.Clamp(value, 0, 1);
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        Follow(e);
    }

    public virtual void OnBeginDrag(PointerEvent e) { }

    public virtual void OnDrag(PointerEvent e) => Follow(e);

    public virtual void OnEndDrag(PointerEvent e) { }

    private protected override void RunningChanged()
    {
        base.RunningChanged();
        if (Running) Show();
    }

    void Follow(PointerEvent e)
    {
        if (!Interactable || e.Button != PointerButton.Left) return;
        var track = (Handle ?? Bar)?.Object.Parent?.Rect ?? Object.Rect;
        if (e.Camera is not { } camera || !camera.ScreenToLocal(track, e.Position, out var at)) return;
        Part = (at.X - track.Area.X) / track.Area.Width;
    }

    void Set(ref float field, float to)
    {
        var before = Value;
        field = to;
        if (!Complete) return;
        value = Value;
        Show();
        if (value == before) return;
        OnChanged?.Invoke(value);
        Changed?.Invoke(value);
    }

    float Clamp(float wanted)
    {
        wanted = Math.Clamp(wanted, min, Math.Max(min, max));
        return WholeNumbers ? MathF.Round(wanted) : wanted;
    }

    void Show()
    {
        if (Bar is { } bar) bar.AnchorMax = bar.AnchorMax with { X = Part };
        if (Handle is { } handle) (handle.AnchorMin, handle.AnchorMax) = (handle.AnchorMin with { X = Part }, handle.AnchorMax with { X = Part });
    }
}
