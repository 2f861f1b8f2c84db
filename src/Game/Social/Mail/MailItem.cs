namespace Keepfall.Game;

/// <summary>A letter beside the one that is read.</summary>
public sealed class MailItem : TempBase
{
    public Button mailBtn = null!;
    public Label title = null!, time = null!;
    public Image icon = null!;

    /// <summary>For a letter alone, and for one with goods.</summary>
    public Sprite sprite01 = null!, sprite02 = null!;

    /// <summary>The mark of a letter that hasn't been read.</summary>
    public SceneObject readNo = null!;

    /// <summary>The tick of a letter that is done with.</summary>
    public SceneObject rightImgTip = null!;

    public MailData? mail { get; private set; }

    public override void Load(object letter)
    {
        mail = (MailData)letter;
        title.Text = mail.title;
        time.Text = Device.OnTheWall(mail.createtime).ToString("yyyy.MM.dd");
        rightImgTip.Active = mail.CanDelete;
        readNo.Active = mail.NotRead;
        icon.Sprite = mail.Goods.Count == 0 ? sprite01 : sprite02;
        Get<VStatusController>()!.Apply(MailDialog.current?.currentMail == mail ? "选中" : mail.NotRead ? "未读" : "已读");
    }

    protected override void OnWake() => mailBtn.Clicked += () => MailDialog.current?.OnClickMailItem(mail!);
}
