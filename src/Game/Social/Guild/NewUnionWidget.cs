using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The screen of the player's guild.</summary>
public sealed class NewUnionWidget : ZWidget<NewUnionWidget>, IJumpTarget
{
    const int TooYoung = 475;

    public UnionDownUi downUi = null!;

    public override void Open()
    {
        base.Open();
        if (WasOpen) downUi.ShowPanelFunc(downUi.CurrentShowUnionPanel, showAnim: false);
        else downUi.Load();
    }

    /// <summary>Redraws a panel if it is open.</summary>
    public static void Flush(ShowUnionPanel kind)
    {
        if (instance?.downUi is { } panels && panels.CurrentShowUnionPanel == kind) panels.ShowPanelFunc(kind, false);
    }

    /// <summary>The parameter 1 goes on to the guild war, 2 shows the requests for donations.</summary>
    public void Arrive(SystemType system, string[] parameters)
    {
        if (parameters.Number() == 1) EnterWar();
        else if (parameters.Number() == 2) downUi.GetUnionPanel<UnionInfoPanel>(ShowUnionPanel.UnionInfoPanel)?.SwitchUnionPanelBut(BtbType.Donate);
    }

    protected override void OnWake()
    {
        base.OnWake();
        topUI!.BackCallBack += Back;
        topUI.Load(SystemType.公国);
    }

    static void EnterWar()
    {
        if (Ui.CheckMatchStateTips()) return;
        Ui.WaitRequestMask("公国战", static () =>
        {
            if (GamePara.TimeStampToTime(Player.GetUnionFormation().GetVal("created_at", 0L)).Date == GamePara.GetServerTime().Date)
                Ui.ShowMessage(Language.Get(TooYoung));
            else
            {
                JRedPointTools.SetRedPointModuleSpecialAndUpdateEvent(RedPointModuleType.公国战红点, false);
                Ui.ShowWidget("ClanWarWidget");
            }
        }, null, Player.GetUnionWarInfo);
    }

    /// <summary>From the members and achievements to the hall, from there to where the player came from.</summary>
    void Back()
    {
        if (downUi.CurrentShowUnionPanel != ShowUnionPanel.UnionInfoPanel) downUi.ShowPanelFunc(ShowUnionPanel.UnionInfoPanel, showAnim: true);
        else Ui.BackOrHome();
    }
}
