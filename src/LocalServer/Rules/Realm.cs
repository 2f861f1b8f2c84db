using System.Reflection;

namespace Keepfall.LocalServer;

/// <summary>The whole game as one transaction sees it. Don't keep it, or players and records from it, beyond that transaction.</summary>
public sealed class Realm
{
    readonly Dictionary<int, Player?> players = [];
    readonly List<Action> afterCommit = [];
    readonly long rowsAtStart;

    internal Realm(GameServer server, Database database)
    {
        Server = server;
        Database = database;
        Now = server.Clock.GetLocalNow();
        Records = new RecordSet(database, Now);
        rowsAtStart = database.RowsWritten;
    }

    public GameServer Server { get; }

    /// <summary>For what is searched or sorted across players; <see cref="Schema"/> has the tables.</summary>
    public Database Database { get; }

    /// <summary>The server's local time. It stands still during the transaction.</summary>
    public DateTimeOffset Now { get; }

    public DateOnly Today => DateOnly.FromDateTime(Now.DateTime);

    /// <summary>What the server's clock showed then; it may have been in another zone. What never happened stays as it is.</summary>
    public DateTime ReadingOf(DateTimeOffset time) => time < DateTimeOffset.UnixEpoch ? time.DateTime : time.ToOffset(Now.Offset).DateTime;

    public Random Chance => Server.Chance;

    public Accounts Accounts => new(this);

    public UserCentre UserCentre => new(this);

    public Scores Scores => new(this);

    public int OnlineCount => Server.OnlineCount;

    internal RecordSet Records { get; }

    /// <summary>The work has run before, until it met a record that couldn't be used. What it changed outside the save has stayed.</summary>
    internal bool IsRepeated { get; init; }

    internal bool Changed => Database.RowsWritten != rowsAtStart;

    /// <summary>Any player, online or not. Changes to other players are committed with the call.</summary>
    public Player? FindPlayer(int id)
    {
        if (players.GetValueOrDefault(id) is { } known) return known;
        return players[id] = Database.Rows("SELECT name, created, veteran, account FROM players WHERE id = $1",
            row => new Player(this, id, row.GetString(0), DateTimeOffset.FromUnixTimeSeconds(row.GetInt64(1)).ToOffset(Now.Offset), row.GetBoolean(2))
            {
                IsDeleted = row.GetString(3).StartsWith(Accounts.DeletedPrefix, StringComparison.Ordinal),
            }, id).FirstOrDefault();
    }

    public Player GetPlayer(int id) => FindPlayer(id) ?? throw new RefusedException("没有这个玩家");

    /// <summary>A record that belongs to no player, such as a guild's. Its class needs <see cref="SavedAsAttribute"/>.</summary>
    public T Shared<T>(int id = 0) where T : SharedRecord, new() => Records.Get<T>(id, (record, isNew) => record.Open(this, id, isNew));

    /// <summary>Deletes such a record. Don't use what you have of it any more.</summary>
    public void Forget<T>(int id) where T : class => Records.Delete<T>(id);

    /// <summary>For effects outside the save. They don't happen when the call is refused or fails.</summary>
    public void AfterCommit(Action action) => afterCommit.Add(action);

    /// <summary>Opens a record to see whether that works, and changes nothing: time hasn't passed for a player who isn't here.</summary>
    internal void Try(int owner, string kind)
    {
        var actions = afterCommit.Count;
        Database.Execute("SAVEPOINT trial");
        Open(owner, kind);
        Database.Execute("ROLLBACK TO trial");
        Records.Clear();
        afterCommit.RemoveRange(actions, afterCommit.Count - actions);
    }

    /// <param name="kind">The name under which the record is saved.</param>
    internal void Open(int owner, string kind)
    {
        if (RecordSet.ClassOf(kind) is not { } type) return;
        var isShared = type.IsSubclassOf(typeof(SharedRecord));
        object? holder = isShared ? this : FindPlayer(owner);
        var open = isShared ? typeof(Realm).GetMethod(nameof(Shared)) : typeof(Player).GetMethod(nameof(Player.Get));
        if (holder is not null) open!.MakeGenericMethod(type).Invoke(holder, BindingFlags.DoNotWrapExceptions, null, isShared ? [owner] : null, null);
    }

    internal void Flush() => Records.Flush();

    internal void Committed()
    {
        foreach (var action in afterCommit)
        {
            try
            {
                action();
            }
            catch (Exception e)
            {
                // The change is saved, so the call must still be answered as a success.
                Log.Error($"after a commit: {e}");
            }
        }
    }
}
