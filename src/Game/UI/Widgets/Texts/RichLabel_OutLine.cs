namespace Keepfall.Game;

/// <summary>Sets the width of its text's outline once.</summary>
public sealed class RichLabel_OutLine : Component
{
    /// <summary>As a share of the letters' size.</summary>
    public float outLineWidth = .1f;

    public void SetOutLine()
    {
        if (Get<Label>() is not { } label) return;
        if (label.Outline.A == 0) label.Outline = Color.Black;
        label.OutlineWidth = outLineWidth * label.Size;
    }

    protected override void OnWake() => SetOutLine();
}
