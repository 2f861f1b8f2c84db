namespace Keepfall.Game;

/// <summary>A dialog about the two camps with a tab for all who take part and one for each camp.</summary>
public abstract class CampTabsDialog : OnceDialog
{
    protected const int All = 0, Elements = 1, Machines = 2;

    /// <summary>All, elements, machines.</summary>
    public ButCommonItem[] tabs = [];

    /// <summary>The chosen tab; -1 before the first.</summary>
    protected int Current { get; private set; } = -1;

    public void Load()
    {
        foreach (var (i, tab) in tabs.Index()) tab.Init(() => OnClick(i));
        OnClick(All);
        FadeIn();
    }

    protected abstract void Show(int tab);

    void OnClick(int tab)
    {
        if (tab == Current) return;
        Current = tab;
        foreach (var (i, button) in tabs.Index()) button.Load(i == tab);
        Show(tab);
    }
}
