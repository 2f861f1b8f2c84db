namespace Keepfall.Game;

/// <summary>Asks yes or no. It doesn't close itself: the handlers decide.</summary>
public sealed class FlushTipDialog : Component
{
    public Button yes = null!, no = null!;

    public event QelEvent? Yes, No;

    public void Load()
    {
        yes.Clicked -= RaiseYes;
        yes.Clicked += RaiseYes;
        no.Clicked -= RaiseNo;
        no.Clicked += RaiseNo;
    }

    void RaiseYes() => Yes?.Invoke();

    void RaiseNo() => No?.Invoke();
}
