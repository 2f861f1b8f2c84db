namespace Keepfall.Game;

/// <summary>One of several buttons of a kind that are told apart by a word of their template.</summary>
public abstract class CButton : ZButton
{
    public event QelEvent<CButton>? OnBaseClick;

    public string Flag { get; set; } = "";

    /// <summary>Adds a handler that is held once, however often it is added.</summary>
    public void AddListener(QelEvent<CButton> handler)
    {
        OnBaseClick -= handler;
        OnBaseClick += handler;
    }

    public void TriggerBaseClick() => OnBaseClick?.Invoke(this);
}
