/*
 * Redeems a code in two steps with one button. With no code held, the button opens the entry
 * panel, which hands code and award back to _ReExchange to be shown; with one held, it claims the
 * prizes, and the redraw that follows clears the code. Being no FestivalPage, it opens at once
 * without loading data.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Turns a code of the server's owner into prizes, which it shows first.</summary>
public sealed class ExChangePanel : ActivityPanelBase
{
    const int TipText = 876, OnceText = 885, OwnerText = 886;

    public VStatusController statusController = null!;
    public Label tip = null!, once = null!, owner = null!, codeText = null!;
    public AwardTemp awardTemp = null!;
    public ScrollView prizes = null!;
    public Button actionBtn = null!;

    /// <summary>
    /// Empty while no code is held; this alone decides which step the button takes.
    /// </summary>
    string _currentExchangeText = "";

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    /// <summary>Forgets a code that was shown.</summary>
    public override void Refresh() => _ReExchange("", "");

    protected override void OnWake()
    {
        tip.Text = Language.Get(TipText);
        once.Text = Language.Get(OnceText);
        owner.Text = Language.Get(OwnerText);
        actionBtn.AddListener(() =>
        {
            if (_currentExchangeText.Length == 0) MainExchangePanel.OpenMainExChangePanel(_ReExchange);
            else Player.GetExChangePrize(_currentExchangeText, static () => AllActivityDialog.FlushActivityUI(SystemType.奖品兑换活动));
        });
    }

    void _ReExchange(string code, string award)
    {
        const int StandStill = 4;
        // The entry panel may answer after this page was destroyed.
        if (Destroyed) return;
        _currentExchangeText = code;
        codeText.Text = $"兑换码 {code} 可以换到";
        var items = Prize.StrToPrizeList(award);
        // Four prizes stand still; from the fifth on the row scrolls sideways.
        prizes.Horizontal = items.Count > StandStill;
        foreach (var (tile, item) in prizes.Content.Object.Fill(awardTemp, items)) tile.Load(item);
        statusController.Apply(code.Length == 0 ? "兑换" : "领取");
    }
}
