namespace Keepfall.Game;

/// <summary>The shop's entrance to special offers, a tab each. That of the rebate shows once something can be paid back.</summary>
public sealed class SpecialOffersDialog : OnceDialog, IRenewed
{
    public ActivityPanelBase[] panels = [];
    public ShopLiBaoTypeBtn[] tabs = [];
    public string[] tabNames = [];
    public SceneObject rebateTab = null!;

    int shown;

    public void Renew() => panels[shown].Open();

    public void Open()
    {
        foreach (var (index, tab) in tabs.Index()) tab.Load(tabNames[index], () => Show(index));
        ShowRebate();
        ZUserData.instance!.FlushPayRebateData(() => this.Live()?.ShowRebate());
        Show(0);
        FadeIn();
    }

    void ShowRebate() => rebateTab.Active = ZUserData.instance!.HasRebate;

    void Show(int shown)
    {
        this.shown = shown;
        foreach (var (index, tab) in tabs.Index()) tab.Select(index == shown);
        foreach (var panel in panels) panel.Close();
        panels[shown].Open();
    }
}
