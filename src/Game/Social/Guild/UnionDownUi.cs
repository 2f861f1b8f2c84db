namespace Keepfall.Game;

/// <summary>Shows one panel of the guild screen at a time.</summary>
public sealed class UnionDownUi : Component
{
    /// <summary>The panel that the screen shows first when it opens the next time.</summary>
    [OfPlayer] public static ShowUnionPanel SELECT_OPEN_PANEL;

    public List<HaveUnionPanelBase> haveUnionPanelBases = [];

    public ShowUnionPanel CurrentShowUnionPanel { get; private set; }

    /// <summary>The panel of a kind, whether it shows or not.</summary>
    public T? GetUnionPanel<T>(ShowUnionPanel kind) where T : HaveUnionPanelBase => haveUnionPanelBases.Find(panel => panel.currentShowPanel == kind) as T;

    /// <summary>Shows or redraws a panel, and closes the others.</summary>
    public void ShowPanelFunc(ShowUnionPanel kind, bool showAnim)
    {
        CurrentShowUnionPanel = kind;
        foreach (var panel in haveUnionPanelBases)
            if (panel.currentShowPanel != kind) panel.Close();
        haveUnionPanelBases.Find(panel => panel.currentShowPanel == kind)?.Open(showAnim);
    }

    /// <summary>For buttons of the template.</summary>
    public void Show(ShowUnionPanel kind) => ShowPanelFunc(kind, showAnim: true);

    public void Load()
    {
        ShowPanelFunc(SELECT_OPEN_PANEL == ShowUnionPanel.Null ? ShowUnionPanel.UnionInfoPanel : SELECT_OPEN_PANEL, true);
        SELECT_OPEN_PANEL = ShowUnionPanel.Null;
    }
}
