/*
 * Shows the letters page by page in a scrolling list, with buttons that take or delete many at
 * once. Opening, scrolling down, Renew and QuickGet all lead to LoadMails, which restarts
 * LoadTask, and that routine fills the list and its rows. Player.isNeedFlushMail is the shared
 * sign that letters have changed their places: while it is set, LoadTask asks again from the first
 * letter.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The mailbox. It loads older letters as one scrolls on.</summary>
public sealed class MailAndNoticeDialog : DialogBase<MailAndNoticeDialog>, IRenewed
{
    const int PageSize = 5, Hint = 1378, DeleteQuestion = 1379, Deleted = 860;

    public FlushScrollRect scrollRect = null!;
    public Template mailItem = null!;
    public Label hintText = null!;

    /// <summary>Stands in place of the list when there are no letters.</summary>
    public SceneObject noMail = null!;
    public SceneObject quickDelete = null!, quickGet = null!;

    List<MailData> mails = [];
    Routine? loading;

    public override void Load(bool anim = true, bool sound = true)
    {
        base.Load(anim, sound);
        hintText.Text = Language.Get(Hint);
        noMail.Active = quickDelete.Active = quickGet.Active = false;
        mails = [];
        scrollRect.ClearTemp();
        scrollRect.Content.Object.ResetChildrenCount(0, creator: null);
        LoadMails();
    }

    public override void Close(float timeOut, bool anim = true, bool sound = true)
    {
        // While the flag is set the next opening asks the server anyway, so the first page is kept
        // only when it still holds.
        if (!Player.isNeedFlushMail) Player.mailList = [.. mails.Take(PageSize)];
        Player.FlushMailTip();
        base.Close(timeOut, anim, sound);
    }

    /// <summary>These letters were deleted.</summary>
    public void Remove(ICollection<MailData> gone)
    {
        mails.RemoveAll(gone.Contains);
        Renew();
    }

    public void Renew()
    {
        Player.isNeedFlushMail = true;
        LoadMails();
    }

    /// <summary>Deletes all letters that are done with.</summary>
    public void QuickDelete()
    {
        var done = mails.FindAll(static mail => mail.CanDelete);
        if (done.Count == 0) Ui.ShowMessage("当前没有可删除邮件");
        else Ui.OpenZGameDialog(() => Player.DeleteMails([.. done.Select(static mail => mail.id)], () =>
        {
            Ui.ShowMessage(Language.Get(Deleted));
            this.Live()?.Remove(done);
        }), DeleteQuestion);
    }

    /// <summary>
    /// Letters that become finished set Player.isNeedFlushMail, so this load begins again at the
    /// first one.
    /// </summary>
    public void QuickGet() => MailData.ReceiveAll(mails, () => this.Live()?.LoadMails());

    protected override void OnWake() => scrollRect.OnDownFlash += LoadMails;

    void LoadMails()
    {
        // Two loads at a time would count from the same letters and add one page twice. A late
        // answer to a stopped load fills only its local page.
        loading?.Stop();
        loading = StartRoutine(LoadTask());
    }

    /// <summary>Loads the next page; all of them anew if letters have changed their places since, so that none is left out.</summary>
    IEnumerator LoadTask()
    {
        // With 10 letters this is 15. If 2 of them have just been deleted, the reload asks for 1
        // to 13.
        var last = mails.Count + PageSize;
        if (mails.Count == 0 && !Player.isNeedFlushMail) mails = [.. Player.mailList];
        else
        {
            var first = Player.isNeedFlushMail ? 1 : mails.Count + 1;
            List<MailData>? page = null;
            var request = Player.GetAllMail(first, last, got => page = got);
            yield return request;
            // The flag and the letters stay as they were, so the next try asks for the same range.
            if (page is null)
            {
                Log.Error($"获取数据(GetAllMail)错误, start={first}, end={last}, msg:{request.data}");
                scrollRect.FlushData();
                yield break;
            }
            Player.isNeedFlushMail = false;
            page = [.. page.Order(MailData.SortItem)];
            mails = first == 1 ? page : [.. mails, .. page];
        }
        // A full page means that more may follow. If 5 letters are there and 3 arrive, 8 is below
        // 10 and scrolling loads no more.
        hintText.Object.Active = scrollRect.downFlush = mails.Count >= last;
        noMail.Active = mails.Count == 0;
        quickDelete.Active = quickGet.Active = mails.Count > 0;
        yield return StartRoutine(
            scrollRect.Refill(mails.Count, () => mailItem.Create(scrollRect.Content.Object), (i, row) => row.Get<NewMailItem>()!.Load(mails[i])));
    }
}
