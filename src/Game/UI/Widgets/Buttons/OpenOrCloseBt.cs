namespace Keepfall.Game;

/// <summary>A switch that a click turns on. Only the screen turns it off.</summary>
public sealed class OpenOrCloseBt : Component
{
    static readonly Color on = Color.Parse("553C05"), off = Color.Parse("909090");

    public Button bt = null!;

    /// <summary>Visible while it is on.</summary>
    public Image clickImage = null!;
    public Label text = null!;

    public event QelEvent? OnClick;

    public void AddListener(QelEvent handler) => OnClick += handler;

    public void ClickBt()
    {
        OnClick?.Invoke();
        SetBtShow(true);
    }

    public void SetBtShow(bool isShow)
    {
        bt.Interactable = !isShow;
        clickImage.Color = clickImage.Color.SetA(isShow ? 1 : 0);
        text.Color = isShow ? on : off;
    }

    protected override void OnWake() => bt.Clicked += ClickBt;
}
