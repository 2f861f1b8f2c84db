/*
 * Answers the calls for the gallery of shared castles and the comments on them. CastleGallery and
 * CastleComments are made anew for each request from the player's realm and do the work; the
 * methods here shape the replies. Both lists go through Page, which checks the range, cuts out the
 * part asked for and numbers it.
 */
namespace Keepfall.LocalServer;

/// <summary>Browsing, liking, commenting on and uploading castles. Ranks count from 1, both ends included.</summary>
static class SharedCastleCalls
{
    /// <summary>
    /// 1 to 50 passes, 1 to 51 is refused.
    /// </summary>
    const int LongestPage = 50;

    [Call]
    static object GetRecomCastle(Player player, int type, int first, int last)
    {
        var gallery = new CastleGallery(player.Realm);
        // The shape runs after the cut, so comments are counted for the entries of the page and
        // not for the whole gallery.
        return Page(gallery.List((RCType)type), first, last, (entry, rank) => new
        {
            id = entry.Castle.Id,
            rank_id = rank,
            userid = entry.Castle.Author,
            dianzan = entry.Castle.Likes,
            pinglun = new CastleComments(player.Realm, entry.Castle.Id).Count,
            is_dianzan = gallery.IsLiked(entry.Castle.Id, player),
            update_at = entry.Week,
            castledata = new
            {
                castle = HashtableTool.JsonToListHt(entry.Castle.Layout.Parts),
                level = entry.Castle.Level,
                skin = entry.Castle.Layout.Pedestal,
                name = entry.Castle.Name,
            },
        });
    }

    [Call]
    static Hashtable GetRecomCastleInfo(Player player, int type, int rank, int id)
    {
        var parts = PlacedPart.ParseLayout(new CastleGallery(player.Realm).LayoutOf(id).Parts)!;
        // A part can carry a second one in Ext, which the player needs too. The reply names each
        // part he lacks once, however often the layout uses it.
        var used = parts.Select(part => part.Id).Concat(parts.Where(part => part.HasExt).Select(part => part.Ext));
        var info = new Hashtable { ["no_com"] = used.Distinct().Where(part => !player.Get<Castles>().HasPart(part)).ToArray() };
        var (own, hot, _) = new CastleComments(player.Realm, id).Read(player);
        // Without such a comment the key is left out altogether. Rank 0 marks a comment that
        // stands outside the numbered list.
        if (own is not null) info["my_pinglun"] = Shaped(own, 0);
        if (hot is not null) info["hot_pinglun"] = Shaped(hot, 0);
        return info;
    }

    [Call]
    static object GetRecomCastlePinglun(Player player, int id, int first, int last) =>
        Page(new CastleComments(player.Realm, id).Read(player).Others, first, last, Shaped);

    [Call]
    static void DianzanCastle(Player player, int id) => new CastleGallery(player.Realm).Like(id, player);

    [Call]
    static void PinglunCastle(Player player, int id, string content) => new CastleComments(player.Realm, id).Write(player, content);

    [Call]
    static void DianzanPinglunContent(Player player, int type, int rank, int id, int comment) => new CastleComments(player.Realm, id).Like(comment, player);

    [Call]
    static void UpLoadCastle(Player player, int number) => new CastleGallery(player.Realm).Upload(player, number);

    static Hashtable Shaped(CastleComments.Comment comment, int rank) => new()
    {
        ["id"] = comment.Id,
        ["rank_id"] = rank,
        ["userid"] = comment.Author,
        ["name"] = comment.Name,
        ["content"] = comment.Content,
        ["dianzan"] = comment.Likes,
        ["is_dianzan"] = comment.Liked,
    };

    static List<object?> Page<T>(IEnumerable<T> list, int first, int last, Func<T, int, object> shape)
    {
        Refuse.If(first < 1 || last < first || last - first >= LongestPage, "页码不对");
        // For 11 to 20 it skips 10 and takes 10, and the first entry gets rank 11.
        return list.Skip(first - 1).Take(last - first + 1).Select((entry, place) => shape(entry, first + place)).Fitting();
    }
}
