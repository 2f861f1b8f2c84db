namespace Keepfall.LocalServer;

static class MailCalls
{
    /// <summary>Unread letters, then those with goods that wait, then the others; the newest first.</summary>
    /// <param name="first">Places count from 1. The answer may end before the last one: the client then asks on.</param>
    [Call]
    static object GetAllMail(Player player, int first, int last)
    {
        Refuse.Unless(first >= 1 && last >= first, "页码不对");
        var letters = player.Get<Letters>().All.OrderBy(letter => letter.State).ThenByDescending(letter => letter.Id);
        return letters.Take(last).Skip(first - 1).Select(letter => Row(letter, player.Realm.ReadingOf(letter.Sent))).Fitting();
    }

    [Call]
    static void ReadMailContent(Player player, int id) => player.Get<Letters>().Read(id);

    /// <summary>A list of letters is answered with a list of prize tables, a single one, as for a chest, with its table.</summary>
    /// <param name="letters">An id or a list of ids. Those with nothing to take are left out of the answer.</param>
    /// <param name="hero">See <see cref="Letters.Take"/>.</param>
    [Call]
    static object RecvMailGoods(Player player, object letters, int? hero = null)
    {
        var mailbox = player.Get<Letters>();
        if (Arguments.Convert(letters, typeof(int)) is int single) return (mailbox.Take(single, hero) ?? []).Unpacked.ToTable();
        if (Arguments.Convert(letters, typeof(int[])) is not int[] ids) throw new RefusedException("参数错误:letters");
        return ids.Select(id => mailbox.Take(id, hero)).OfType<Prizes>().Select(PrizeTables.ToTable).ToList();
    }

    [Call]
    static void DeleteMails(Player player, int[] ids) => player.Get<Letters>().Delete(ids);

    static object Row(ReceivedLetter received, DateTime sent) => new
    {
        id = received.Id,
        main_title = received.Letter.MainTitle,
        title = received.Letter.Title,
        content = received.Letter.Content,
        appendix = received.HasGoods ? HashtableTool.ToCompactJson(Prizes.Parse(received.Goods).ToAttachment()) : "",
        category = received.Category,
        readtype = received.State,
        createtime = sent,
        sender = 0,
        imageUrl = received.Letter.Picture,
        jump_url = received.Letter.Link,
        adver = received.Letter.PicturesFirst ? 1 : 0,
    };
}
