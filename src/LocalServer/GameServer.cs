using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;

namespace Keepfall.LocalServer;

/// <summary>The server without its sockets: the save, the clock, the calls and who is online. Safe from any thread.</summary>
public sealed class GameServer : IDisposable
{
    readonly Lock turn = new();
    readonly SaveFile save;
    readonly LastDay lastDay;
    readonly ConcurrentDictionary<int, Session> online = [];
    readonly TimeSpan aheadAtStart;
    Realm? running;

    static GameServer() => QelStreamReader.heightInt = false;

    public GameServer(LocalPeersOptions options)
    {
        Options = options;
        Duels = new(this);
        Arenas = new(this);
        Raids = new(this);
        save = new SaveFile(options.Folder);
        if (options.Fleeting) save.Database.Script("PRAGMA synchronous = OFF");
        Chance = options.Seed is { } seed ? new Random(seed) : new Random();
        var ahead = TimeSpan.FromTicks(save.Database.Value<long>("SELECT value FROM facts WHERE name = 'clock_ahead'"));
        var now = options.Time.GetUtcNow() + ahead;
        lastDay = new(save.Database, now, options.Time.LocalTimeZone.GetUtcOffset(now));
        Clock = new(options.Time, ahead, lastDay.Offset);
        Limits = new(options, Clock);
        Codes = new(options);
        if (options.Begin is { } begin && save.Database.Value<long>("SELECT count(*) FROM players") == 0) Skip(begin - Clock.GetLocalNow().DateTime);
        Started = Clock.GetLocalNow();
        aheadAtStart = Clock.Ahead;
        CheckRecords();
    }

    public LocalPeersOptions Options { get; }

    public ServerClock Clock { get; }

    public DateTimeOffset Started { get; }

    /// <summary>What the clock would show if nobody had moved it since the start.</summary>
    public DateTimeOffset Unmoved => Options.Time.GetUtcNow() + aheadAtStart;

    public DuelHall Duels { get; }

    public ArenaHall Arenas { get; }

    public RaidHall Raids { get; }

    public ChatHall Chats { get; } = new();

    public CallTable Calls { get; } = new();

    public Limits Limits { get; }

    public GiftCodes Codes { get; }

    /// <summary>What the player must be told about the save, such as that it was restored from its backup.</summary>
    public string? SaveNotice => save.Notice;

    internal RankingBoard Rankings { get; } = new();

    internal Random Chance { get; }

    public Tickets Tickets { get; } = new();

    /// <summary>
    /// Runs work as one transaction, one at a time. Its changes are committed together, and its pushes leave after that;
    /// an exception undoes all of it. Every call runs in one; hosts and timers use it directly.
    /// </summary>
    public T Transact<T>(Func<Realm, T> work)
    {
        var asked = Stopwatch.GetTimestamp();
        lock (turn)
        {
            WorkTime.HasWaited(asked);
            if (running is not null) throw new InvalidOperationException("A transaction is already running: use its realm.");
            RecordRepairs? repairs = null;
            while (true)
            {
                try
                {
                    return Run(work, repairs);
                }
                catch (UnusableRecordException e)
                {
                    (repairs ??= new(save)).Add(e);
                }
            }
        }
    }

    public void Transact(Action<Realm> work) => Transact(realm =>
    {
        work(realm);
        return true;
    });

    /// <summary>Runs work between two transactions, without the save.</summary>
    internal void Between(Action work)
    {
        lock (turn) work();
    }

    /// <summary>Moves the clock forward. The save remembers it, so that a restart doesn't turn time back.</summary>
    public void Skip(TimeSpan time) => Transact(realm => Skip(realm, time));

    internal void Skip(Realm realm, TimeSpan time)
    {
        var ahead = Clock.Ahead + time;
        realm.Database.Execute("REPLACE INTO facts VALUES ('clock_ahead', $1)", ahead.Ticks);
        realm.AfterCommit(() => Clock.Ahead = ahead);
    }

    public void Dispose()
    {
        lock (turn)
        {
            Arenas.EndBout();
            save.Dispose();
        }
    }

    /// <summary>The player's connection to the game server, or null.</summary>
    internal Session? SessionOf(int playerId) => online.GetValueOrDefault(playerId);

    internal int OnlineCount => online.Count;

    /// <summary>Whether a player's connection to the game server comes from there. A made-up address can't have one.</summary>
    internal bool IsPlayedFrom(IPAddress address) => online.Any(each => address.Equals(each.Value.Address));

    /// <summary>A player has one connection to the game server: a new one signs the old one out.</summary>
    internal void Entered(Session session)
    {
        if (SessionOf(session.PlayerId) is { } old && old != session) old.SignOut("你的账号在别处登录了");
        online[session.PlayerId] = session;
    }

    internal void Left(Session session) => online.TryRemove(KeyValuePair.Create(session.PlayerId, session));

    T Run<T>(Func<Realm, T> work, RecordRepairs? repairs)
    {
        var realm = running = new Realm(this, save.Database) { IsRepeated = repairs is not null };
        T result;
        try
        {
            save.Database.Begin();
            if (repairs?.Apply(save.Database) is { } notice) realm.AfterCommit(() => PlayerFolder.Tell(notice));
            result = work(realm);
            realm.Flush();
            if (realm.Changed) lastDay.Save(realm);
            save.Database.Commit();
        }
        finally
        {
            running = null;
            save.Database.RollBack();
        }
        realm.Committed();
        if (realm.Changed) save.BackUpIfDue();
        return result;
    }

    /// <summary>Opens the records that have changed since the backup, while that still has what they were before.</summary>
    void CheckRecords()
    {
        foreach (var (owner, kind) in save.ChangedRecords)
        {
            try
            {
                Transact(realm => realm.Try(owner, kind));
            }
            catch (Exception e)
            {
                Log.Warning($"{kind} {owner} can't be opened: {e.Message}");
            }
        }
        save.BackUp();
    }
}
