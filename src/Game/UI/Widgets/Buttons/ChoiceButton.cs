namespace Keepfall.Game;

/// <summary>One option of a group. A click only raises <see cref="OnClick"/>; the screen calls <see cref="Select"/> and <see cref="UnSelect"/>.</summary>
public abstract class ChoiceButton<T> : Component where T : ChoiceButton<T>
{
    public Button btn = null!;

    public event QelEvent<T>? OnClick;

    public abstract void Select();

    public abstract void UnSelect();

    public void OnClickBtn()
    {
        ZSoundTool.PlaySound("Btn_TagSwitch");
        OnClick?.Invoke((T)this);
    }

    protected override void OnWake() => btn.Clicked += OnClickBtn;
}
