using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>An opened letter.</summary>
public sealed class MailDetail : OnceDialog
{
    const float FlySeconds = .25f;

    public Label mainTitle = null!, title = null!;
    public HyperlinkText content = null!;
    public Button delete = null!, get = null!;
    public Label getText = null!;

    /// <summary>The heading of the goods.</summary>
    public SceneObject fujian = null!;
    public MailGoods prizes = null!;
    public UiRect letter = null!;

    MailData mail = null!;

    /// <param name="from">The row that it flies up from.</param>
    public void Load(MailData shown, UiRect from)
    {
        mail = shown;
        mainTitle.Text = mail.mainTitle;
        title.Text = mail.title;
        content.Text = mail.content;
        getText.Text = mail.IsAdvert ? "看画片领取" : "领取";
        fujian.Active = mail.Goods.Count > 0;
        prizes.Load(mail);
        mail.Changed += ShowState;
        ShowState();
        letter.SlideFrom(new(0, Object.Rect.PointFromWorld(from.GetCenterPos()).Y - letter.AnchoredPosition.Y), FlySeconds);
        FadeIn();
    }

    public void Receive() => mail.Receive();

    public void Delete() => Player.DeleteMails([mail.id], () =>
    {
        MailAndNoticeDialog.current?.Remove([mail]);
        this.Live()?.Close();
    });

    protected override void OnWake()
    {
        base.OnWake();
        content.onHrefClick += ZUITool.OpenURL;
    }

    protected override void OnDestroy() => mail?.Changed -= ShowState;

    /// <summary>Once nothing is left to take, the letter can be deleted, and its tiles get their ticks one after another.</summary>
    void ShowState()
    {
        get.Object.Active = mail.NotGet;
        delete.Object.Active = !mail.NotGet;
        if (mail.CanDelete) prizes.Tick();
    }
}
