namespace Keepfall.Game;

/// <summary>A button identified by the <see cref="Flag"/> that its template sets.</summary>
public abstract class CButton : ZButton
{
    public event QelEvent<CButton>? OnBaseClick;

    public string Flag { get; set; } = "";

    /// <summary>Adds the handler unless it is already subscribed.</summary>
    public void AddListener(QelEvent<CButton> handler)
    {
        OnBaseClick -= handler;
        OnBaseClick += handler;
    }

    public void TriggerBaseClick() => OnBaseClick?.Invoke(this);
}
