namespace Keepfall.Game;

/// <summary>The shop's entrance to the buff gifts and the surprise gift, a tab each.</summary>
public sealed class SpecialOffersDialog : OnceDialog
{
    public ActivityPanelBase[] panels = [];
    public NewShopWidgetBtn[] tabs = [];
    public string[] tabNames = [];

    int shown;

    /// <summary>Shows what is on offer now, if it is open.</summary>
    public static void Renew()
    {
        if (ZUITool.instance?.SCanvas.Object.FindBelow<SpecialOffersDialog>() is { } offers) offers.panels[offers.shown].Open();
    }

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
