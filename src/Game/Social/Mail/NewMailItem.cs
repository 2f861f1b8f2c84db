namespace Keepfall.Game;

/// <summary>A letter in the mailbox; a click opens it.</summary>
public sealed class NewMailItem : Component
{
    public Label mainTitle = null!, title = null!, date = null!;

    /// <summary>Marks goods that wait.</summary>
    public SceneObject red = null!;

    MailData? mail;

    public void Load(MailData letter)
    {
        Forget();
        mail = letter;
        mail.Changed += Show;
        mainTitle.Text = letter.mainTitle;
        title.Text = letter.title;
        date.Text = Device.OnTheWall(letter.createtime).ToString("yyyy.MM.dd");
        Show();
    }

    /// <summary>The letter opens without waiting for the server.</summary>
    public void Click()
    {
        mail!.Read();
        ZUITool.instance!.Open<MailDetail>()?.Load(mail, Object.Rect);
    }

    protected override void OnDestroy() => Forget();

    void Forget() => mail?.Changed -= Show;

    void Show()
    {
        red.Active = mail!.NotGet;
        Get<VStatusController>()!.Apply(mail.NotRead ? "未读" : "已读");
    }
}
