/*
 * Sends the name and number to WXSDKTool.CheckID and moves on to the final page from its callback.
 */
namespace Keepfall.Game;

/// <summary>The identity check before an account is deleted.</summary>
public sealed class Authentication : PrivacySettingBase
{
    public InputField nameInput = null!, userIDInput = null!;

    public void ClickNextBt()
    {
        if (nameInput.Text.Length == 0 || userIDInput.Text.Length == 0)
        {
            ZUITool.instance?.ShowMessage("姓名或身份证为空");
            return;
        }
        WXSDKTool.current?.CheckID(nameInput.Text, userIDInput.Text, () =>
        {
            // The player may have left this page or closed the dialog before the callback runs,
            // and must not be pulled forward then.
            if (this.IsLive() && Object.Active) Dialog.OpenDisplay(PrivacyDisplayType.确认注销);
        });
    }
}
