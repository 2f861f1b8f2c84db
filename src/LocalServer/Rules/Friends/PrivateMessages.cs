namespace Keepfall.LocalServer;

/// <summary>What friends have written to players whose clients haven't got it yet.</summary>
public readonly struct PrivateMessages(Realm realm)
{
    /// <summary>Undelivered messages from one player to another.</summary>
    const int MostOfPair = 50;

    const int DaysKept = 30;

    static readonly Limit lines = new(1, TimeSpan.FromSeconds(1), "说得太快了，请稍等");

    public void Send(Player from, int to, string text)
    {
        Refuse.Unless(from.Get<Friends>().All.Contains(to), "你们还不是好友");
        text = ChatText.Clean(text, ChatText.Longest);
        from.Limit(lines);
        var now = realm.Now.ToUnixTimeSeconds();
        if (realm.FindPlayer(to) is not { } receiver)
        {
            Push(from, [new(0, to, now, "我是电脑居民，不会聊天。想切磋就点“约战”。")]);
            return;
        }
        // Clients tell messages apart by their sender and time.
        var last = realm.Database.Value<long>("SELECT max(time) FROM private_messages WHERE receiver = $1 AND sender = $2", to, from.Id);
        var time = Math.Max(now, last + 1);
        realm.Database.Execute("INSERT INTO private_messages (receiver, sender, time, text) VALUES ($1, $2, $3, $4)", to, from.Id, time, text);
        realm.Database.Execute(
            """
            DELETE FROM private_messages WHERE receiver = $1 AND sender = $2
                AND id <= (SELECT id FROM private_messages WHERE receiver = $1 AND sender = $2 ORDER BY id DESC LIMIT 1 OFFSET $3)
            """,
            to, from.Id, MostOfPair);
        Push(receiver, [new(realm.Database.Value<long>("SELECT last_insert_rowid()"), from.Id, time, text)]);
    }

    /// <summary>Pushes all that waits for a player. He may get a message twice, but never misses one.</summary>
    public void Deliver(Player to)
    {
        realm.Database.Execute("DELETE FROM private_messages WHERE receiver = $1 AND time < $2", to.Id, realm.Now.AddDays(-DaysKept).ToUnixTimeSeconds());
        Push(to, realm.Database.Rows("SELECT id, sender, time, text FROM private_messages WHERE receiver = $1 ORDER BY id",
            row => new Message(row.GetInt64(0), row.GetInt32(1), row.GetInt64(2), row.GetString(3)), to.Id));
    }

    /// <summary>Removes what two have written to each other and what they haven't got yet.</summary>
    public void Drop(int one, int other) =>
        realm.Database.Execute("DELETE FROM private_messages WHERE receiver = $1 AND sender = $2 OR receiver = $2 AND sender = $1", one, other);

    /// <summary>For a player whose account is deleted.</summary>
    public void Forget(int player) => realm.Database.Execute("DELETE FROM private_messages WHERE receiver = $1 OR sender = $1", player);

    /// <summary>A message is kept until the client's next call, which shows that it was still there.</summary>
    void Push(Player to, List<Message> messages)
    {
        if (messages.Count == 0 || realm.Server.SessionOf(to.Id) is not { } session) return;
        foreach (var batch in messages.Select(static each => new { send_id = each.Sender, send_time = each.Time, message = each.Text }).InBatches())
            session.Push(realm, "NoticeFriendChat", batch);
        var last = messages[^1].Id;
        realm.AfterCommit(
            () => session.OnNextCall = later => later.Database.Execute("DELETE FROM private_messages WHERE receiver = $1 AND id <= $2", to.Id, last));
    }

    readonly record struct Message(long Id, int Sender, long Time, string Text);
}
