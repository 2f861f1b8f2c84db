/*
 * Loads up to 200 letters at once and shows the chosen one beside their list. LoadMails takes the
 * answer and chooses the first letter that is no advert; OnClickMailItem then listens to that
 * letter, has it read and fills the page. Later changes of its state come back through
 * MailData.Changed to ShowState, which renews the rows, the buttons and the ticks. Leave must run
 * before currentMail is replaced, or the old letter would go on calling this dialog.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The reading desk: all letters at the left, the one that is read at the right, with its picture.</summary>
public sealed class MailDialog : DialogBase<MailDialog>
{
    const int MostLetters = 200, LongestTitle = 16;

    public LoopScrollViewV mailItemPos = null!;
    public SceneObject getAllAwardBtn = null!, mailPage = null!, errTip = null!;
    public Label infiLabel = null!, mailItemTitle = null!, mailItemTime = null!, mailSender = null!, receiveBtnLable = null!;
    public HyperlinkText mailInfo = null!;
    public Button receiveBtn = null!, actionImgBtn = null!;
    public Image urlImg = null!;
    public MailGoods awardlist = null!;

    List<MailData> mailList = [];

    /// <summary>The letter that is read.</summary>
    public MailData? currentMail { get; private set; }

    public override void Load(bool anim = true, bool sound = true)
    {
        base.Load(anim, sound);
        Leave();
        mailPage.Active = getAllAwardBtn.Active = false;
        infiLabel.Text = "";
        Player.GetAllMail(1, MostLetters, mails => this.Live()?.LoadMails(mails));
    }

    public override void Close(float timeOut, bool anim = true, bool sound = true)
    {
        Leave();
        Player.FlushMailTip();
        base.Close(timeOut, anim, sound);
    }

    public void OnClickMailItem(MailData mail)
    {
        if (mail == currentMail) return;
        Leave();
        currentMail = mail;
        // This comes before Read, whose reply raises Changed when the letter stops being unread.
        mail.Changed += ShowState;
        mail.Read();
        ShowLetter(mail);
        ShowState();
    }

    public void OnClickReceiveBtn() => currentMail?.Receive();

    /// <summary>
    /// Letters without goods are left out, since ReceiveAll would also finish the unread ones among
    /// them. ShowState runs afterwards because the dialog listens only to the current letter, not
    /// to the others that were taken.
    /// </summary>
    public void OnClickGetAllAward() => MailData.ReceiveAll(mailList.FindAll(static mail => mail.HasGoods), () => this.Live()?.ShowState());

    protected override void OnWake()
    {
        mailInfo.onHrefClick += ZUITool.OpenURL;
        actionImgBtn.Clicked += () =>
        {
            if (currentMail is { jumpUrl.Length: > 0 }) ZUITool.OpenURL(currentMail.jumpUrl);
        };
    }

    protected override void OnDestroy() => Leave();

    /// <summary>Those that show pictures first wait until one chooses them.</summary>
    void LoadMails(List<MailData> mails)
    {
        mailList = mails;
        mailItemPos.Load(mails);
        infiLabel.Text = mails.Count == 0 ? "邮箱是空的" : "请选择一封邮件";
        // With nothing but adverts, or no letters, none is chosen and ShowState renews just the
        // list and the button for taking all.
        if (mails.Find(static mail => !mail.IsAdvert) is { } first) OnClickMailItem(first);
        else ShowState();
    }

    void ShowLetter(MailData mail)
    {
        infiLabel.Text = "";
        mailPage.Active = true;
        mailPage.Get<VStatusController>()!.Apply(mail.HasGoods ? "有附件" : "无附件");
        // The smaller length keeps the range valid: a title of 5 characters would throw if cut at
        // 16. The dots follow in either case.
        mailItemTitle.Text = $"标题:{mail.title[..Math.Min(LongestTitle, mail.title.Length)]}...";
        mailItemTime.Text = $"有效期:{mail.Days}天";
        mailSender.Text = mail.sender == 0 ? "系统" : "";
        mailInfo.Text = mail.content;
        awardlist.Load(mail);
        ShowPicture(mail);
    }

    void ShowPicture(MailData mail)
    {
        actionImgBtn.Object.Active = mail.imageUrl.Length > 0;
        urlImg.Sprite = null;
        errTip.Active = true;
        errTip.Get<Label>()!.Text = "图片资源加载中";
        if (mail.imageUrl.Length > 0) ZResTool.GetSpriteByURL(mail.imageUrl, checkOldMD5: false).OnComplate += (code, picture) =>
        {
            // The picture can arrive after the dialog has gone or another letter was chosen, and
            // must not appear beside the wrong text.
            if (this.Live() is null || currentMail != mail) return;
            // With code 0 the second value is the sprite, otherwise it is what the tip shows as
            // the error.
            errTip.Active = code != 0;
            if (code == 0) urlImg.Sprite = (Sprite)picture!;
            else errTip.Get<Label>()!.Text = picture!.ToString()!;
        };
    }

    void ShowState()
    {
        mailItemPos.FlushData();
        getAllAwardBtn.Active = mailList.Exists(static mail => mail.IsSimple);
        if (currentMail is not { } mail) return;
        receiveBtn.Interactable = mail.NotGet;
        receiveBtnLable.Text = !mail.NotGet ? "已领取" : mail.IsAdvert ? "看画片领取" : "领取奖励";
        if (mail.CanDelete) awardlist.Tick();
    }

    void Leave()
    {
        // Without a current letter this does nothing, so Load, Close and OnDestroy can call it in
        // turn.
        currentMail?.Changed -= ShowState;
        currentMail = null;
    }
}
