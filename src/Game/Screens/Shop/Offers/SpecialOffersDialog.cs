namespace Keepfall.Game;

/// <summary>The shop's entrance to the buff gifts and the surprise gift, a tab each.</summary>
public sealed class SpecialOffersDialog : OnceDialog, IRenewed
{
    public ActivityPanelBase[] panels = [];
    public NewShopWidgetBtn[] tabs = [];
    public string[] tabNames = [];

    int shown;

    public void Renew() => panels[shown].Open();

    public void Open()
    {
        foreach (var (index, tab) in tabs.Index()) tab.Load(tabNames[index], () => Show(index));
        Show(0);
        FadeIn();
    }

    void Show(int shown)
    {
        this.shown = shown;
        foreach (var (index, tab) in tabs.Index()) tab.Select(index == shown);
        foreach (var panel in panels) panel.Close();
        panels[shown].Open();
    }
}
