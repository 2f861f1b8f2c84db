namespace Keepfall.Game;

/// <summary>Its listeners get the button as what it is: <c>class ChatBtnItem : CButton&lt;ChatBtnItem&gt;</c>.</summary>
public abstract class CButton<T> : CButton where T : CButton<T>
{
    public new event QelEvent<T>? OnClick;

    /// <summary>Adds a handler that is held once, however often it is added.</summary>
    public void AddListener(QelEvent<T> handler)
    {
        OnClick -= handler;
        OnClick += handler;
    }

    protected override void Click()
    {
        OnClick?.Invoke((T)this);
        TriggerBaseClick();
    }
}
