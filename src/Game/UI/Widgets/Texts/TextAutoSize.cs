namespace Keepfall.Game;

/// <summary>Makes a text's rectangle as wide as the text, up to a limit from which on it wraps.</summary>
public sealed class TextAutoSize : SizeFitter
{
    /// <summary>Widening, as a share of the text's width.</summary>
    public float offsetRate = .01f;

    public Label? text;

    public TextAutoSize() => MostWidth = 50;

    public float maxSize
    {
        get => MostWidth;
        set => MostWidth = value;
    }

    protected override void OnWake()
    {
        text ??= Get<Label>();
        text?.Wrap = true;
    }

    protected override void OnLateFrame() => Padding = new(0, 0, (text?.PreferredSize.X ?? 0) * offsetRate, 0);
}
