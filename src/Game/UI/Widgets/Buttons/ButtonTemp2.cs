namespace Keepfall.Game;

/// <summary>A tab at a page's edge. The selected one has another sprite and sticks out further.</summary>
public sealed class ButtonTemp2 : ChoiceButton<ButtonTemp2>
{
    public Label btnName = null!;
    public Sprite unSlectSprite = null!, selectSprite = null!;
    public Color tipSelcet, tipUnSelcet, outlineSelect, outlineUnSelect;

    /// <summary>Anchored x for each state.</summary>
    public float selectX = 924, unSelectX = 939;

    public override void Select() => Show(selectSprite, tipSelcet, outlineSelect, selectX);

    public override void UnSelect() => Show(unSlectSprite, tipUnSelcet, outlineUnSelect, unSelectX);

    protected override void OnWake()
    {
        base.OnWake();
        Show(unSlectSprite, tipUnSelcet, outlineUnSelect, Object.Rect.AnchoredPosition.X);
    }

    void Show(Sprite face, Color text, Color outline, float x)
    {
        Get<Image>()!.Sprite = face;
        (btnName.Color, btnName.Outline) = (text, outline);
        Object.Rect.SetAnchoredPosX(x);
    }
}
