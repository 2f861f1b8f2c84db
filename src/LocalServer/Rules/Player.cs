namespace Keepfall.LocalServer;

/// <summary>One player within one transaction. Whatever is changed in its records is saved when the call succeeds.</summary>
public sealed class Player
{
    internal Player(Realm realm, int id, string name, DateTimeOffset created, bool isVeteran)
    {
        Realm = realm;
        Id = id;
        Name = name;
        Created = created;
        IsVeteran = isVeteran;
    }

    public Realm Realm { get; }

    public int Id { get; }

    public string Name { get; private set; }

    public DateTimeOffset Created { get; }

    /// <summary>Made to try the game out: each record begins with everything owned and unlocked.</summary>
    public bool IsVeteran { get; }

    /// <summary>The account was erased. A duel or a connection may outlast that, so the records can still be used, but none is saved.</summary>
    public bool IsDeleted { get; internal set; }

    public bool IsOnline => Realm.Server.SessionOf(Id) is not null;

    public Presence Presence => !IsOnline ? Presence.Offline : Realm.Server.Duels.IsBusy(Id) ? Presence.Busy : Presence.Free;

    public Inventory Inventory => Get<Inventory>();

    public DateTimeOffset Now => Realm.Now;

    public DateOnly Today => Realm.Today;

    /// <param name="time">Counts for the day that it was where it was saved.</param>
    public bool IsLaterDayThan(DateTimeOffset time) => Now.Date > time.Date;

    /// <summary>Unix seconds by which a client finds the same day; 0 for never.</summary>
    public long StampOf(DateTimeOffset time) =>
        time <= DateTimeOffset.UnixEpoch ? 0 : new DateTimeOffset(time.DateTime, Now.Offset).ToUnixTimeSeconds();

    public Random Chance => Realm.Chance;

    /// <summary>The player's state of one feature, brought up to the present.</summary>
    public T Get<T>() where T : PlayerRecord, new() => Realm.Records.Get<T>(Id, (record, isNew) => record.Open(this, isNew));

    public void Rename(string name)
    {
        name = PlayerText.Name(name);
        Refuse.Unless(Realm.Accounts.IsFree(name, Id), "这个名字已经有人用了");
        Name = name;
        Realm.Database.Execute("UPDATE players SET name = $1 WHERE id = $2", Name, Id);
    }

    /// <summary>
    /// Counts something that the player does, and refuses it beyond the limit. Accounts cost nothing, so all players of an address together may do only what a
    /// household needs.
    /// </summary>
    public void Limit(Limit limit)
    {
        const double Household = 8;
        if (Realm.IsRepeated) return;
        Realm.Server.Limits.Apply(limit, Id);
        LimitAddress(limit, 1 / Household);
    }

    /// <summary>The same for all players of his address together.</summary>
    /// <inheritdoc cref="Limits.Apply"/>
    public void LimitAddress(Limit limit, double amount = 1)
    {
        if (Realm.Server.SessionOf(Id)?.Address is { } address) Realm.Server.Limits.Apply(limit, address, amount);
    }

    /// <summary>Calls a method of the player's client after the commit, ahead of the call's answer. An offline player misses it.</summary>
    public void Push(string method, params object?[] values) => Realm.Server.SessionOf(Id)?.Push(Realm, method, values);
}
