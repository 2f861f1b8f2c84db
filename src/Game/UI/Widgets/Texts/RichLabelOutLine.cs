namespace Keepfall.Game;

/// <summary>Gives the text on its object an outline that may change at any time.</summary>
public sealed class RichLabelOutLine : Component
{
    public Label? richLabel;
    public Color outLineColor = Color.Black;

    /// <summary>As a share of the letters' size.</summary>
    public float thickness;

    public void Set()
    {
        if (richLabel.Live() is not { } label) return;
        label.Outline = thickness > 0 ? outLineColor : Color.Clear;
        label.OutlineWidth = thickness * label.Size;
    }

    protected override void OnWake() => richLabel ??= Get<Label>();

    protected override void OnLateFrame() => Set();
}
