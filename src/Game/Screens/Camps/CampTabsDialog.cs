namespace Keepfall.Game;

/// <summary>A dialog about the two camps with a tab for all who take part and one for each camp.</summary>
public abstract class CampTabsDialog : OnceDialog
{
    protected const int All = 0, Elements = 1, Machines = 2;

    /// <summary>The dialog's margins above and below a page without the player's own row.</summary>
    const float TopMargin = -94, Margin = 22;

    /// <summary>All, elements, machines.</summary>
    public ButCommonItem[] tabs = [];

    /// <summary>Holds the list, and leaves room for the player's own row above or below.</summary>
    public UiRect page = null!;

    float ownRoom, ownRoomAbove;

    /// <summary>The chosen tab; -1 before the first.</summary>
    protected int Current { get; private set; } = -1;

    public void Load()
    {
        foreach (var (i, tab) in tabs.Index()) tab.Init(() => OnClick(i));
        OnClick(All);
        FadeIn();
    }

    protected abstract void Show(int tab);

    protected override void OnWake()
    {
        base.OnWake();
        (ownRoomAbove, ownRoom) = (page.OffsetMax.Y, page.OffsetMin.Y);
    }

    /// <summary>Without an own row the list takes its place.</summary>
    protected void FitPage(SceneObject ownRow)
    {
        page.OffsetMin = page.OffsetMin with { Y = ownRow.Active ? ownRoom : Margin };
        page.OffsetMax = page.OffsetMax with { Y = ownRow.Active ? ownRoomAbove : TopMargin };
    }

    void OnClick(int tab)
    {
        if (tab == Current) return;
        Current = tab;
        foreach (var (i, button) in tabs.Index()) button.Load(i == tab);
        Show(tab);
    }
}
