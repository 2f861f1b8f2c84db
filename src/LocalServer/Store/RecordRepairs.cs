namespace Keepfall.LocalServer;

/// <summary>
/// Sets aside the records that a transaction couldn't use. What the backup has takes their place, or else nothing. It belongs to the transaction when
/// that runs again, so a fault that lies elsewhere changes no record.
/// </summary>
sealed class RecordRepairs(SaveFile save)
{
    readonly Dictionary<(int Owner, string Kind), string?> records = [];

    public void Add(UnusableRecordException found)
    {
        Log.Warning(found.Message);
        var key = (found.Owner, found.Kind);
        records[key] = records.ContainsKey(key) ? null : save.OfBackup(found.Owner, found.Kind);
    }

    /// <returns>What to tell the player.</returns>
    public string Apply(Database database) => string.Concat(records.ToArray().Select(record =>
    {
        var ((owner, kind), json) = record;
        var notice = RecordSet.SetAside(database, owner, kind, isRestored: json is not null);
        if (json is not null) database.Execute("INSERT INTO records VALUES ($1, $2, $3)", owner, kind, json);
        return notice;
    }));
}
