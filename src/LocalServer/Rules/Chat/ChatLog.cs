namespace Keepfall.LocalServer;

/// <summary>The newest lines of one chat, which outlive a restart. Also for chats without a <see cref="ChatRoom"/>, such as a guild's.</summary>
/// <param name="chat">Such as "world 1".</param>
public readonly struct ChatLog(Realm realm, string chat)
{
    public const int Kept = 50;

    public const string TooFast = "说得太快了，请稍等";

    /// <summary>How often a player may write, outside the world's rooms.</summary>
    public static readonly Limit Pace = new(1, TimeSpan.FromSeconds(1), TooFast);

    /// <summary>The oldest first.</summary>
    public List<ChatLine> Read()
    {
        var here = realm;
        return here.Database.Rows("SELECT player, text, c.time FROM chat_lines c JOIN players p ON p.id = player WHERE chat = $1 ORDER BY c.id",
            row => new ChatLine(here.GetPlayer(row.GetInt32(0)), row.GetString(1), DateTimeOffset.FromUnixTimeSeconds(row.GetInt64(2))), chat);
    }

    /// <summary>Adds the text as others may see it, or refuses it.</summary>
    public ChatLine Write(Player author, string text)
    {
        var line = new ChatLine(author, ChatText.Clean(text, ChatText.Longest), realm.Now);
        realm.Database.Execute(
            "INSERT INTO chat_lines (chat, time, player, text) VALUES ($1, $2, $3, $4)", chat, line.Time.ToUnixTimeSeconds(), author.Id, line.Text);
        realm.Database.Execute(
            "DELETE FROM chat_lines WHERE chat = $1 AND id <= (SELECT id FROM chat_lines WHERE chat = $1 ORDER BY id DESC LIMIT 1 OFFSET $2)", chat, Kept);
        return line;
    }

    public void Clear() => realm.Database.Execute("DELETE FROM chat_lines WHERE chat = $1", chat);

    /// <summary>Removes what a player wrote whose account is deleted.</summary>
    public static void Forget(Realm realm, int player) => realm.Database.Execute("DELETE FROM chat_lines WHERE player = $1", player);
}
