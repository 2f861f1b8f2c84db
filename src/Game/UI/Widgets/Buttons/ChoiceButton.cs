namespace Keepfall.Game;

/// <summary>One of several things to choose from. A click only says so; the screen then shows this one as chosen and the others not.</summary>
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
