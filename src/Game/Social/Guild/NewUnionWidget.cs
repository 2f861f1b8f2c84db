namespace Keepfall.Game;

/// <summary>The screen of the player's guild.</summary>
[Placeholder("guild")]
public sealed class NewUnionWidget : ZWidget<NewUnionWidget>, IJumpTarget
{
    public UnionDownUi? downUi;

    public override void Open()
    {
        base.Open();
        downUi?.Load();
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
        else if (parameters.Number() == 2) downUi?.GetUnionPanel<UnionInfoPanel>(ShowUnionPanel.UnionInfoPanel)?.DonateTask();
    }

    static void EnterWar()
    {
        const int TooYoung = 475, NoWar = 658;
        if (ZUITool.instance is not { } ui || ZUserData.instance is not { } player || ui.CheckMatchStateTips()) return;
        ui.WaitRequestMask("公国战", () =>
        {
            if (GamePara.TimeStampToTime(player.GetUnionFormation().GetVal("created_at", 0L)).Date == GamePara.GetServerTime().Date) ui.ShowMessage(TooYoung);
            else if (!GamePara.UnionWarIsStart()) ui.ShowMessage(NoWar);
            else
            {
                JRedPointTools.SetRedPointModuleSpecialAndUpdateEvent(RedPointModuleType.公国战红点, false);
                ui.ShowWidget("ClanWarWidget");
            }
        }, null, player.GetUnionWarInfo);
    }
}
