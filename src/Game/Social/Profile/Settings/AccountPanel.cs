using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The settings' tab of the player, with the ways to his card, to the terms and out of the game.</summary>
public sealed class AccountPanel : Component
{
    const int LeaveQuestion = 995;

    public Label idLabel = null!;
    public Button head = null!, protocol = null!, privacy = null!, zhuXiao = null!;

    protected override void OnWake()
    {
        idLabel.Text = "ID:" + Player.userId;
        protocol.Object.Active = HasText("yonghuxieyi");
        privacy.Object.Active = HasText("yisizhengce");
        head.Clicked += static () => MyInfoDialog.Open(Player.userId);
        protocol.Clicked += static () => ZUITool.OpenURL(LegalTexts.Page(LegalTexts.TermsPath));
        privacy.Clicked += static () => Ui.OpenPrivacyDialog();
        zhuXiao.AddZGameDialogClick(LeaveQuestion, static () =>
        {
            Ui.ClearSCanvas();
            Player.BackToLoginWidget();
        });

        static bool HasText(string parameter) => GamePara.gameConfig.GetVal(parameter, "") != "";
    }
}
