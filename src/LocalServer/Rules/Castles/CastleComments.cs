namespace Keepfall.LocalServer;

/// <summary>The comments on one shared castle: one a player.</summary>
public sealed class CastleComments(Realm realm, int castle)
{
    /// <param name="Liked">By the reader.</param>
    public sealed record Comment(int Id, int Author, string Name, string Content, int Likes, bool Liked);

    public int Count => Database.Value<int>("SELECT count(*) FROM castle_comments WHERE castle = $1", castle);

    Database Database => realm.Database;

    /// <summary>The reader's own comment, the best-liked other one, and the rest from the newest on.</summary>
    public (Comment? Own, Comment? Hot, List<Comment> Others) Read(Player reader)
    {
        var all = Database.Rows("""
            SELECT c.id, c.player, name, content, count(l.player), count(CASE l.player WHEN $2 THEN 1 END)
            FROM castle_comments c JOIN players p ON p.id = c.player LEFT JOIN castle_comment_likes l ON l.comment = c.id
            WHERE castle = $1 GROUP BY c.id ORDER BY c.id DESC
            """,
            row => new Comment(row.GetInt32(0), row.GetInt32(1), row.GetString(2), row.GetString(3), row.GetInt32(4), row.GetInt32(5) > 0),
            castle, reader.Id);
        var own = all.Find(comment => comment.Author == reader.Id);
        var hot = all.Where(comment => comment != own && comment.Likes > 0).MaxBy(comment => comment.Likes);
        return (own, hot, all.FindAll(comment => comment != own && comment != hot));
    }

    /// <summary>Replaces the player's earlier comment, whose likes go with it.</summary>
    public void Write(Player player, string content)
    {
        content = content.Trim();
        new CastleGallery(realm).LayoutOf(castle);
        Refuse.If(content.Length == 0 || !PlayerText.IsPlain(content, RCInfoDialog.LongestComment) || content.HasPB(PlayerText.BannedWords), "不可发送");
        Database.Execute(
            "DELETE FROM castle_comment_likes WHERE comment = (SELECT id FROM castle_comments WHERE castle = $1 AND player = $2)", castle, player.Id);
        Database.Execute("REPLACE INTO castle_comments (castle, player, content) VALUES ($1, $2, $3)", castle, player.Id, content);
    }

    public void Like(int comment, Player by)
    {
        Refuse.If(Database.Value<int>("SELECT count(*) FROM castle_comments WHERE id = $1 AND castle = $2", comment, castle) == 0, "这条评论已经不在了");
        Refuse.If(Database.Execute("INSERT OR IGNORE INTO castle_comment_likes VALUES ($1, $2)", comment, by.Id) == 0, "已经点过赞了");
    }

    public void Clear()
    {
        Database.Execute("DELETE FROM castle_comment_likes WHERE comment IN (SELECT id FROM castle_comments WHERE castle = $1)", castle);
        Database.Execute("DELETE FROM castle_comments WHERE castle = $1", castle);
    }
}
