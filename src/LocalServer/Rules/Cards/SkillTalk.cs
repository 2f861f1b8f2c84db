namespace Keepfall.LocalServer;

/// <summary>The likes and comments of one skill, shared by all players. Each player has one comment at most.</summary>
[SavedAs("skill-talk")]
public sealed class SkillTalk : SharedRecord
{
    public const int LongestComment = 40, MostComments = 3000;

    public HashSet<int> Likes { get; } = [];

    /// <summary>The newest first.</summary>
    public List<Comment> Comments { get; } = [];

    public int LastId { get; set; }

    public static SkillTalk Of(Player player, int skill)
    {
        Refuse.Unless(Tables.Get("skilltemp").Any(row => row.Id == skill), "没有这个技能");
        return player.Realm.Shared<SkillTalk>(skill);
    }

    /// <summary>Removes the comments of a player whose account is deleted.</summary>
    public static void Forget(Realm realm, int player)
    {
        foreach (var skill in realm.Database.Rows("SELECT owner FROM records WHERE kind = 'skill-talk'", static row => row.GetInt32(0)))
            realm.Shared<SkillTalk>(skill).Comments.RemoveAll(comment => comment.Author == player);
    }

    /// <summary>Replaces the author's earlier comment, and its likes go with it.</summary>
    public void Write(Player author, string text)
    {
        Refuse.Unless(text.Trim() != "" && PlayerText.IsPlain(text, LongestComment), "不可发送");
        Comments.RemoveAll(comment => comment.Author == author.Id);
        Comments.Insert(0, new(++LastId, author.Id, text, []));
        if (Comments.Count > MostComments) Comments.RemoveAt(MostComments);
    }

    /// <summary>The comment of somebody else with the most likes; null while none has any.</summary>
    public Comment? HotFor(Player reader) =>
        Comments.Where(comment => comment.Author != reader.Id && comment.Likes.Count > 0).MaxBy(comment => comment.Likes.Count);

    public IEnumerable<Comment> OthersFor(Player reader)
    {
        var hot = HotFor(reader);
        return Comments.Where(comment => comment.Author != reader.Id && comment != hot);
    }

    public sealed record Comment(int Id, int Author, string Text, HashSet<int> Likes);
}
