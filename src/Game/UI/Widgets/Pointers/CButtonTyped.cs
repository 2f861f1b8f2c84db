namespace Keepfall.Game;

/// <summary>A button whose handlers get the concrete type: <c>class ChatBtnItem : CButton&lt;ChatBtnItem&gt;</c>.</summary>
public abstract class CButton<T> : CButton where T : CButton<T>
{
    public new event QelEvent<T>? OnClick;

    /// <summary>Adds the handler unless it is already subscribed.</summary>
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
