namespace Keepfall.Engine;

/// <summary>Swaps a control's sprite by state. <see cref="Contents"/> follows each sprite's padding, so a label sinks with the pressed face.</summary>
public sealed class ControlFace : Component
{
    Control? control;
    Image? image;

    /// <summary>The face to which <see cref="Pressed"/> belongs.</summary>
    Sprite? first;
    Sprite? shown;
    Color labelColor;
    Color labelOutline;

    /// <summary>Defaults to the image's initial sprite. A sprite that the image is given later takes its place.</summary>
    public Sprite? Normal { get; set; }

    public Sprite? Pressed { get; set; }

    public Sprite? Disabled { get; set; }

    /// <summary>Resized to the current sprite's content area.</summary>
    public UiRect? Contents { get; set; }

    /// <summary>Takes the colours below while the control is disabled.</summary>
    public Label? Label { get; set; }

    public Color DisabledColor { get; set; } = Color.Parse("f4f6fb");

    public Color DisabledOutline { get; set; } = Color.Parse("59627d");

    protected override void OnWake()
    {
        image = Get<Image>();
        shown = image?.Sprite;
        Normal ??= shown;
        first = Normal;
        if (Label is null) return;
        (labelColor, labelOutline) = (Label.Color, Label.Outline);
    }

    protected override void OnEnable()
    {
        control = Get<Control>();
        if (control is not null) control.StateChanged += Show;
        Show(control?.State ?? ControlState.Normal);
    }

    protected override void OnDisable()
    {
        if (control is not null) control.StateChanged -= Show;
    }

    void Show(ControlState state)
    {
        if (image is not null && image.Sprite != shown) Normal = image.Sprite;
        var sprite = state switch
        {
            ControlState.Pressed when Normal == first => Pressed,
            ControlState.Disabled => Disabled,
            _ => null,
        } ?? Normal;
        if (image is not null) image.Sprite = shown = sprite;
        if (Contents is not null && sprite is not null)
        {
            (Contents.AnchorMin, Contents.AnchorMax) = (default, new(1));
            Contents.OffsetMin = new(sprite.Pad.Left, sprite.Pad.Bottom);
            Contents.OffsetMax = new(-sprite.Pad.Right, -sprite.Pad.Top);
        }
        if (Label is null) return;
        var disabled = state == ControlState.Disabled;
        Label.Color = disabled ? DisabledColor : labelColor;
        if (labelOutline.A > 0) Label.Outline = disabled ? DisabledOutline : labelOutline;
    }
}
