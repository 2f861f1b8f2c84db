namespace Keepfall.Game;

/// <summary>A tab that looks selected as soon as it is pressed. The selected tab takes no clicks.</summary>
public class CastleChallageCollectionBTStatus : Component, IPointerDown, IPointerExit
{
    /// <summary>Shown while selected.</summary>
    public Image SelectImage = null!;
    public Button selectBT = null!;
    public Label text = null!;

    /// <summary>The optional red dot.</summary>
    public NewOrCanUpTip? redTip;

    public Color selectColor, unselectColor;

    public event QelEvent<CastleChallageCollectionBTStatus>? OnClick;

    public bool isSelect { get; private set; }

    public void SetStatus(bool select)
    {
        isSelect = select;
        selectBT.Interactable = !select;
        Show(select);
    }

    /// <summary>Subclass hook to show or hide <see cref="redTip"/>.</summary>
    public virtual void SetTip() { }

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (!isSelect) Show(true);
    }

    public virtual void OnPointerExit(PointerEvent e)
    {
        if (!isSelect) Show(false);
    }

    protected override void OnWake() => selectBT.Clicked += () => OnClick?.Invoke(this);

    void Show(bool chosen)
    {
        SelectImage.Enabled = chosen;
        text.Color = chosen ? selectColor : unselectColor;
    }
}
