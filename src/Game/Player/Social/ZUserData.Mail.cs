using System.Collections;

namespace Keepfall.Game;

public sealed partial class ZUserData
{
    /// <summary>There is unread mail, or goods wait in a letter.</summary>
    public bool newMailTip;

    /// <summary>The mail must be loaded again.</summary>
    public bool isNeedFlushMail = true;

    /// <summary>The first page of the mailbox, as it was when it closed.</summary>
    public List<MailData> mailList = [];

    /// <summary>Unread letters first, then those whose goods wait; the newest first.</summary>
    /// <param name="first">Counts from 1.</param>
    public QelRequest GetAllMail(int first, int last, Action<List<MailData>> then)
    {
        var all = new QelRequest(nameof(GetAllMail));
        List<MailData> mails = [];
        var complete = false;
        AskOn();
        return all;

        // An answer has only as many letters as fit one message.
        void AskOn() => WhenDone(Ask("GetAllMail", [first + mails.Count, last], Rows, Add), code =>
        {
            if (complete || code != 0) all.Complate(code, null);
        });

        void Add(List<Hashtable> page)
        {
            mails.AddRange(page.Select(static row => new MailData(row)));
            complete = page.Count == 0 || first + mails.Count > last;
            if (complete) then(mails);
            else AskOn();
        }
    }

    /// <summary>Updates <see cref="newMailTip"/>. Letters with something left to do come first.</summary>
    public QelRequest FlushMailTip() => Load("GetAllMail", data =>
    {
        newMailTip = Rows(data) is [var first] && !new MailData(first).CanDelete;
        OtherSetting.current?.FlushMail(newMailTip);
    }, args: [1, 1]);

    /// <summary>Takes the goods of letters, and shows them.</summary>
    /// <param name="hero">The hero whom the player has chosen, where a letter lets him.</param>
    public QelRequest RecvMailGoods(List<int> ids, int? hero, Action then) =>
        Send("RecvMailGoods", hero is null ? [ids] : [ids, hero], then, static data => ShowAwards(Rows(data)), mask: true);

    public QelRequest DeleteMails(List<int> ids, Action then) => Send("DeleteMails", [ids], then, mask: true);
}
