using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A letter, as both mailboxes show it.</summary>
public sealed class MailData(Hashtable data)
{
    const int Unread = 0, GoodsWait = 1, Finished = 2;
    const int NothingToTake = 861;
    const string OpenTheRest = "剩下的奖励要打开邮件来领";

    /// <summary>Unread letters first, then those whose goods wait; the latest of each first.</summary>
    public static readonly IComparer<MailData> SortItem = Comparer<MailData>.Create(static (a, b) =>
        a.readtype != b.readtype ? a.readtype.CompareTo(b.readtype) : b.createtime.CompareTo(a.createtime));

    int readtype = data.GetVal("readtype", Unread);
    bool waits;

    /// <summary>It was read, or its goods were taken.</summary>
    public event Action? Changed;

    public int id { get; } = data.GetVal("id", 0);

    public string mainTitle { get; } = data.GetVal("main_title", "");

    public string title { get; } = data.GetVal("title", "");

    /// <summary>0 for the game itself.</summary>
    public int sender { get; } = data.GetVal("sender", 0);

    /// <summary>May have links.</summary>
    public string content { get; } = data.GetVal("content", "");

    public DateTime createtime { get; } = data.GetVal<DateTime>("createtime");

    /// <summary>The address of a picture, and of the page that a click on it opens.</summary>
    public string imageUrl { get; } = data.GetVal("imageUrl", "");
    public string jumpUrl { get; } = data.GetVal("jump_url", "");

    /// <summary>Its goods are paid after a short picture show.</summary>
    public bool IsAdvert { get; } = data.GetVal("adver", 0) == 1;

    public bool HasGoods { get; } = data.GetVal("category", 0) == 1;

    public List<Prize> Goods { get; } =
        data.GetVal("appendix", "") is { Length: > 0 } goods ? ZUITool.GetMailAwards(HashtableTool.JsonToHashtable(goods), isGetBefore: true) : [];

    /// <summary>How many days it is kept.</summary>
    public int Days { get; } = (GamePara.mailTemplate.GetValueOrDefault(data.GetVal("category", 0)) ?? GamePara.mailTemplate[1])
        .GetVal("unread_expire", 0) / 86400;

    public bool NotRead => readtype == Unread;

    public bool NotGet => HasGoods && readtype != Finished;

    /// <summary>Nothing is left to do with it.</summary>
    public bool CanDelete => readtype == Finished;

    /// <summary>Its goods wait and can be taken with those of others: it asks for no choice and no pictures, and has no chest of a hero.</summary>
    public bool IsSimple => NotGet && !IsAdvert && !ChoosesHero && HeroChest is null && !Goods.Exists(static prize => GamePara.IsChooseCard(prize.itemId));

    /// <summary>A chest with a certain hero's skills opens by itself.</summary>
    Prize? HeroChest => Goods.Find(static prize => prize.type == PrizeType.box
        && ZMethodTool.Split(GamePara.pvpprize_config.GetValueOrDefault(prize.itemId).GetVal("dingxiangtype", ""), ',', 0) is [not 0, ..]);

    bool ChoosesHero => Goods.Exists(static prize => prize.type == PrizeType.rangdomRole);

    public void Read()
    {
        if (NotRead) ZServer.instance?.Call("ReadMailContent", (_, _) => Become(Math.Max(readtype, HasGoods ? GoodsWait : Finished)), id);
    }

    /// <summary>Takes the goods, after the pictures or the choice that they ask for.</summary>
    /// <param name="then">Runs when they were paid.</param>
    public void Receive(Action? then = null)
    {
        if (!NotGet || waits) return;
        if (IsAdvert) Ui.StartRoutine(ReceiveAfterPictures(then));
        else if (ChoosesHero) Ui.OpenSixUnLockHeroPanel(OptionalDialog.NoLevel, isMail: true)?.OnSelect += hero => Take(hero, then);
        else if (HeroChest is { } chest) Open(chest.itemId, then);
        else Take(null, then);
    }

    /// <summary>Takes the goods of all letters that ask for nothing first. Letters without goods are read by it.</summary>
    public static void ReceiveAll(List<MailData> mails, Action then)
    {
        var open = mails.FindAll(static mail => mail.IsSimple || mail is { NotRead: true, HasGoods: false });
        if (open.Count == 0) Ui.ShowMessage(mails.Exists(static mail => mail.NotGet) ? OpenTheRest : Language.Get(NothingToTake));
        else Player.RecvMailGoods([.. open.Select(static mail => mail.id)], null, () =>
        {
            foreach (var mail in open) mail.Become(Finished);
            then();
        });
    }

    IEnumerator ReceiveAfterPictures(Action? then)
    {
        var pictures = new AdSDKTool.ADRequest();
        yield return pictures;
        if (pictures.code == 0) Take(null, then);
        else Log.Info(pictures.msg);
    }

    void Open(int chest, Action? then)
    {
        waits = true;
        Player.OpenBox(ZUserData.OpenboxMathod.mailBox, chest, prizes =>
        {
            waits = false;
            Become(Finished);
            Ui.OpenBox(prizes, chest);
            then?.Invoke();
        }, () => waits = false, id);
    }

    void Take(int? hero, Action? then)
    {
        waits = true;
        Player.RecvMailGoods([id], hero, () =>
        {
            Become(Finished);
            then?.Invoke();
        }).OnComplate += (_, _) => waits = false;
    }

    void Become(int state)
    {
        if (readtype == state) return;
        readtype = state;
        // It has another place in the mailbox now, on the server too.
        Player.isNeedFlushMail = true;
        Changed?.Invoke();
    }
}
