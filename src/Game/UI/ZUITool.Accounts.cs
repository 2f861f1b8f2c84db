/*
 * Each method has Open bring up a dialog and then fills it, skipping that step on null, so callers
 * that get a dialog back must allow for null.
 */
namespace Keepfall.Game;

/// <summary>The dialogs of consent, accounts and privacy.</summary>
public sealed partial class ZUITool
{
    public void OpenMyXieYiDialog() => Open<MyXieYiDialog>()?.Load();

    public void OpenXieYiDialog(bool isLoginWidget, int xieYi) => Open<XieYiDialog>()?.Open(isLoginWidget, xieYi);

    public void OpenAuthCodeDialog() => Open<AuthCodeDialog>()?.Load();

    public RealNameDialog? OpenRealNameDialog(bool isGame)
    {
        var dialog = Open<RealNameDialog>();
        dialog?.Load(isGame);
        return dialog;
    }

    public PrivacyDialog? OpenPrivacyDialog()
    {
        var dialog = Open<PrivacyDialog>();
        // Unlike the others, this dialog takes two calls, Init and then Open.
        dialog?.Init();
        dialog?.Open();
        return dialog;
    }
}
