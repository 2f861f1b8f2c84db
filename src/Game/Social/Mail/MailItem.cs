namespace Keepfall.Game;

/// <summary>A letter beside the one that is read.</summary>
public sealed class MailItem : TempBase
{
    public Button mailBtn = null!;
    public Label title = null!, time = null!;

    /// <summary>The tick of a letter that is done with.</summary>
    public SceneObject rightImgTip = null!;

    public MailData? mail { get; private set; }

    public override void Load(object letter)
    {
        mail = (MailData)letter;
        title.Text = mail.title;
        time.Text = Device.OnTheWall(mail.createtime).ToString("yyyy.MM.dd");
        rightImgTip.Active = mail.CanDelete;
        Get<VStatusController>()!.Apply(MailDialog.current?.currentMail == mail ? "选中" : mail.NotRead ? "未读" : "已读");
    }

    protected override void OnWake() => mailBtn.Clicked += () => MailDialog.current?.OnClickMailItem(mail!);
}
