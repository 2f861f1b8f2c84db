namespace Keepfall.Game;

/// <summary>A tab that moves sideways and recolours its label when selected.</summary>
public sealed class ButtonTemp03 : ChoiceButton<ButtonTemp03>
{
    static readonly Color chosen = Color.Parse("FFF8C7"), chosenEdge = Color.Parse("49271B"), edge = Color.Parse("391F16");

    public Label label = null!;

    /// <summary>Anchored x when not selected, and when selected.</summary>
    public float startPos = 3, endPos = -12;

    public override void Select() => Show(chosen, chosenEdge, endPos);

    public override void UnSelect() => Show(Color.White, edge, startPos);

    void Show(Color text, Color outline, float x)
    {
        label.Color = text;
        label.Outline = outline;
        label.Shadow = outline;
        Object.Rect.SetAnchoredPosX(x);
    }
}
