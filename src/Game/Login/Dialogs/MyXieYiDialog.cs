/*
 * Agreeing stores the consent, tells the login screen and closes the dialog. Refusing asks once
 * more before it informs the channel and exits.
 */
namespace Keepfall.Game;

/// <summary>Asks for consent at the first start. Without it the game quits.</summary>
public sealed class MyXieYiDialog : Component
{
    public CanvasGroup dialog = null!;
    public Label text1 = null!, text2 = null!, text3 = null!;

    public void Load()
    {
        dialog.FadeIn(.5f);
        text1.Text = LegalTexts.Terms;
        text2.Text = LegalTexts.TermsContinued;
        text3.Text = "\n" + LegalTexts.Privacy;
    }

    public void OnClickAgree()
    {
        // WeskelSDKTool reads this key: with 1 it agrees at once instead of opening this dialog
        // again.
        Settings.Set(LoginWidget.ConsentKey, 1);
        Settings.Save();
        LoginWidget.instance?.TakeConsent();
        Object.Destroy();
    }

    public void OnClickDisAgree() => ZUITool.instance?.DialogOpen("确认关闭该界面么?", () =>
    {
        Object.Destroy();
        WeskelSDKTool.DisAgree();
        WXSDKTool.Exit();
    }, cancelBtn: true);
}
