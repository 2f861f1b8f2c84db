namespace Keepfall.Game;

/// <summary>What buttons share that bring a value of their own along.</summary>
public abstract class CButton : Component
{
    public enum Status
    {
        UnSelected,
        Selected,
    }

    public Status status;
    public bool enable = true;

    /// <summary>Every click that counts.</summary>
    public event QelEvent<CButton>? OnBaseClick;

    /// <summary>Tells the screen which button it is.</summary>
    public abstract string Flag { get; }

    /// <summary>However often it is added, a listener is called once.</summary>
    public void AddListener(QelEvent<CButton> listener)
    {
        OnBaseClick -= listener;
        OnBaseClick += listener;
    }

    protected void TriggerBaseClick() => OnBaseClick?.Invoke(this);
}
