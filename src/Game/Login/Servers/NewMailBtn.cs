namespace Keepfall.Game;

/// <summary>A tab button.</summary>
public sealed class NewMailBtn : Component
{
    const float SelectedWidth = 206, Width = 204;

    public Button button = null!;
    public Image bg = null!;

    /// <summary>The caption.</summary>
    public Label textName = null!;

    public Sprite selectedImage = null!, unselectImage = null!;
    public SceneObject? red;

    /// <summary>The server list's tab of recommended servers.</summary>
    public bool isFirst;

    /// <summary>A tab of the server list. It has other colours, and keeps its width when selected.</summary>
    public bool isServerBtn;

    Action<NewMailBtn>? action;

    public void AddListener(Action<NewMailBtn> onClickBtn)
    {
        action = onClickBtn;
        button.Clicked -= Click;
        button.Clicked += Click;
    }

    public void Click() => action?.Invoke(this);

    public void Select()
    {
        Show(selectedImage, "FFEBC1", SelectedWidth);
        red?.Active = false;
    }

    public void UnSelect() => Show(unselectImage, !isServerBtn ? "727478" : isFirst ? "9FD1CF" : "8A8E96", Width);

    void Show(Sprite face, string color, float width)
    {
        bg.Sprite = face;
        textName.Color = color.HexStringToColor();
        if (!isServerBtn && Transform is UiRect rect) rect.SetSize(rect.Size with { X = width });
    }
}
