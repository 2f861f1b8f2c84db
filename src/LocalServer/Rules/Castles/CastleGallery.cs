namespace Keepfall.LocalServer;

/// <summary>The castles that players and residents share, and their likes.</summary>
public sealed class CastleGallery(Realm realm)
{
    const int HonouredWeeks = 5, HonouredPerWeek = 3;

    /// <summary>Weeks since day 0 of the calendar, a Monday.</summary>
    public int Week => WeekOf(realm.Today);

    Database Database => realm.Database;

    public static int WeekOf(DateOnly day) => day.DayNumber / 7;

    /// <summary>Each castle with the week in which the list has it.</summary>
    public IEnumerable<(SharedCastle Castle, int Week)> List(RCType type)
    {
        var all = All();
        var byLikes = all.OrderByDescending(castle => castle.Likes).ThenBy(castle => castle.Id);
        if (type == RCType.Honor)
        {
            return Enumerable.Range(Week - HonouredWeeks, HonouredWeeks)
                .SelectMany(week => byLikes.Where(castle => castle.Competes(week)).Take(HonouredPerWeek).Select(castle => (castle, week)));
        }
        // An author is listed once: the client takes a second entry for a ranking that has moved.
        var listed = type switch
        {
            RCType.Hot => byLikes.DistinctBy(castle => castle.Author),
            RCType.System => all.Where(castle => castle.Week is null).OrderBy(castle => castle.Level),
            RCType.Superior => all.OrderByDescending(castle => castle.Id).DistinctBy(castle => castle.Author).OrderByDescending(castle => castle.Points),
            RCType.EveryWeek => byLikes.Where(castle => castle.Competes(Week)),
            _ => throw new RefusedException("没有这个分类"),
        };
        return listed.Select(castle => (castle, castle.Week ?? Week));
    }

    public CastleLayout LayoutOf(int id)
    {
        var layout = id < 0
            ? Resident.Find(-id) is { SharesCastle: true } resident ? resident.Castle : null
            : Database.Rows(
                "SELECT parts, pedestal FROM shared_castles WHERE id = $1 AND json_valid(parts)",
                row => new CastleLayout(row.GetString(0), row.GetInt32(1)), id).FirstOrDefault();
        return layout ?? throw new RefusedException("这座战塔已经下架了");
    }

    public bool IsLiked(int id, Player by) => Database.Value<int>("SELECT count(*) FROM castle_likes WHERE castle = $1 AND player = $2", id, by.Id) > 0;

    public void Like(int id, Player by)
    {
        LayoutOf(id);
        Refuse.If(IsLiked(id, by), "已经点过赞了");
        var author = id > 0 ? Database.Value<int>("SELECT author FROM shared_castles WHERE id = $1", id) : 0;
        Refuse.If(author == by.Id, "不能给自己的战塔点赞");
        Database.Execute("INSERT INTO castle_likes VALUES ($1, $2)", id, by.Id);
        by.Get<Tasks>().Count(TaskEvent.GalleryGive);
        // Tasks of those who are away read their likes when they are back.
        if (author != 0 && realm.GetPlayer(author) is { IsOnline: true } praised) praised.Get<Tasks>().Count(TaskEvent.GalleryLike);
    }

    /// <summary>The likes of all castles that a player shares.</summary>
    public int LikesOf(int author) =>
        Database.Value<int>("SELECT count(*) FROM castle_likes JOIN shared_castles ON id = castle WHERE author = $1", author);

    /// <param name="number">Which of the player's layouts, from 1.</param>
    public void Upload(Player player, int number)
    {
        var castles = player.Get<Castles>();
        var layout = castles.Layouts.ElementAtOrDefault(number - 1) ?? throw new RefusedException("没有这套战塔");
        Refuse.If(PlacedPart.ParseLayout(layout.Parts) is [], "这座战塔还没有组件");
        player.Inventory.Pay(ItemId.Coin, Tables.Parameters.Int("castle_selection_cost"));
        var replaced = Database.Rows("SELECT id FROM shared_castles WHERE author = $1 AND week = $2", row => row.GetInt32(0), player.Id, Week);
        foreach (var castle in replaced) Remove(castle);
        Database.Execute("INSERT INTO shared_castles (author, week, parts, pedestal, level, points) VALUES ($1, $2, $3, $4, $5, $6)",
            player.Id, Week, layout.Parts, layout.Pedestal, castles.Level, player.Get<Standing>().Points);
    }

    /// <summary>Removes the castles and comments of a player whose account is deleted.</summary>
    public void Forget(int player)
    {
        foreach (var castle in Database.Rows("SELECT id FROM shared_castles WHERE author = $1", row => row.GetInt32(0), player)) Remove(castle);
        Database.Execute("DELETE FROM castle_comment_likes WHERE comment IN (SELECT id FROM castle_comments WHERE player = $1)", player);
        Database.Execute("DELETE FROM castle_comments WHERE player = $1", player);
    }

    void Remove(int castle)
    {
        new CastleComments(realm, castle).Clear();
        Database.Execute("DELETE FROM castle_likes WHERE castle = $1", castle);
        Database.Execute("DELETE FROM shared_castles WHERE id = $1", castle);
    }

    List<SharedCastle> All()
    {
        var likes = Database.Rows("SELECT castle, count(*) FROM castle_likes GROUP BY castle", row => (row.GetInt32(0), row.GetInt32(1))).ToDictionary();
        var uploads = Database.Rows("""
            SELECT c.id, author, name, week, parts, pedestal, level, c.points FROM shared_castles c JOIN players p ON p.id = author WHERE json_valid(parts)
            """,
            row => new SharedCastle(row.GetInt32(0), row.GetInt32(1), row.GetString(2), row.GetInt32(3), new(row.GetString(4), row.GetInt32(5)),
                row.GetInt32(6), row.GetInt32(7), 0));
        var residents = Resident.All.Where(resident => resident.SharesCastle).Select(resident =>
            new SharedCastle(-resident.Id, resident.Id, resident.Name, null, resident.Castle, resident.CastleLevel, resident.HomePoints, resident.Likes));
        return [.. uploads.Concat(residents).Select(castle => castle with { Likes = castle.Likes + likes.GetValueOrDefault(castle.Id) })];
    }
}
