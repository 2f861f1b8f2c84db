namespace Keepfall.Game;

/// <summary>A new tier: its emblem first, then what it adds to the chests.</summary>
public sealed class RAWidgetUnLockInfoDialog : Component
{
    const int NewTierText = 419;

    public RAWidgetTipPanel rAWidgetTipPanel = null!;
    public RAwidgetAwardPanel rawidgetAwardPanel = null!;

    /// <param name="rank">The tier's row of "duanweitb".</param>
    public void Load(int rank)
    {
        rawidgetAwardPanel.Object.Active = false;
        rAWidgetTipPanel.CloseAction = () => rawidgetAwardPanel.Load(rank, Language.Get(NewTierText));
        rawidgetAwardPanel.OnClose = ClosePanel;
        rAWidgetTipPanel.Load(rank);
    }

    /// <summary>Only the cards.</summary>
    public void ShowCards(int rank)
    {
        rAWidgetTipPanel.Object.Active = false;
        rawidgetAwardPanel.OnClose = ClosePanel;
        rawidgetAwardPanel.Load(rank, ZUITool.GetDuanWeiDataByRank(rank).GetVal("name", "").Replace(",", ""));
    }

    void ClosePanel()
    {
        ZSoundTool.PlaySound("Panel_Close");
        Object.Destroy();
    }
}
