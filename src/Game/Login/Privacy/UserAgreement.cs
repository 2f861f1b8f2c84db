namespace Keepfall.Game;

/// <summary>The agreement for deleting an account. The player must scroll to its end before agreeing.</summary>
public sealed class UserAgreement : PrivacySettingBase
{
    public ScrollView agreementShow = null!;
    public PrivacyLogout notice = null!;

    public bool IS_READ { get; private set; }

    public override void Open()
    {
        base.Open();
        agreementShow.Content.FlushSize();
        agreementShow.Content.AnchoredPosition = default;
    }

    public void ClickAgreeBt()
    {
        if (!IS_READ)
        {
            ZUITool.instance?.ShowMessage("请阅读完整的注销协议");
            return;
        }
        notice.right_game.Active = true;
        Dialog.OnClickBack();
    }

    protected override void OnFrame()
    {
        // Scrolling eases out, and may never quite reach the end.
        const float Slack = 2;
        var content = agreementShow.Content;
        IS_READ |= content.Size.Y <= content.AnchoredPosition.Y + ((UiRect)agreementShow.Transform).Size.Y + Slack;
    }
}
