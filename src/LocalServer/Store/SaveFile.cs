using System.Diagnostics;
using Microsoft.Data.Sqlite;

namespace Keepfall.LocalServer;

/// <summary>The database file and its backup. A damaged file is set aside, never overwritten, and the backup takes its place.</summary>
sealed class SaveFile : IDisposable
{
    public const string Name = "save.db", BackupName = "save.backup.db";

    const string Journal = "-wal";
    const string Named = " WHERE owner = $1 AND kind = $2";
    const int Corrupt = 11, NotADatabase = 26;
    const int SmallestPage = 512;

    static readonly TimeSpan backupInterval = TimeSpan.FromMinutes(5);

    readonly string path;
    readonly string backup;
    long backedUpAt;
    long backedUpRows;

    public SaveFile(string folder)
    {
        Directory.CreateDirectory(folder);
        path = Path.Combine(folder, Name);
        backup = Path.Combine(folder, BackupName);
        try
        {
            Database = (File.Exists(path) || File.Exists(backup) ? OpenIfSound() ?? Recover("存档已损坏") : null) ?? Create();
            if (IsOlderThanBackup())
            {
                Database.Dispose();
                Database = Recover("存档比备份旧") ?? Create();
            }
            Schema.Migrate(Database);
            CheckRecords();
        }
        catch (Exception e)
        {
            Database?.Dispose();
            if (e is SqliteException) throw new IOException($"无法打开存档 {path}\n{e.Message}", e);
            throw;
        }
    }

    public Database Database { get; private set; }

    /// <summary>For the player: what was wrong with the save and what was done about it.</summary>
    public string? Notice { get; private set; }

    /// <summary>The readable records that differ from those of the backup. Empty without one.</summary>
    public List<(int Owner, string Kind)> ChangedRecords { get; private set; } = [];

    public void BackUpIfDue()
    {
        if (Stopwatch.GetElapsedTime(backedUpAt) > backupInterval) BackUp();
    }

    /// <summary>What the backup has of a record; null for nothing.</summary>
    public string? OfBackup(int owner, string kind)
    {
        string? json = null;
        WithBackup(() => (json = Database.Value<string>("SELECT json FROM backup.records" + Named, owner, kind)) is not null);
        return json;
    }

    public void Dispose()
    {
        if (Database.IsOpen && Database.RowsWritten != backedUpRows) BackUp();
        Database.Dispose();
    }

    /// <summary>The file gets its name only once it has its tables, so a save without them is always a damaged one.</summary>
    Database Create()
    {
        var part = path + Files.Part;
        foreach (var leftover in (string[])[part, part + Journal]) File.Delete(leftover);
        using (var fresh = new Database(part)) Schema.Migrate(fresh);
        File.Move(part, path);
        return new Database(path);
    }

    Database? OpenIfSound()
    {
        // SQLite would take a file of next to no bytes for a new database, write over it and delete its journal.
        if (new FileInfo(path) is not { Exists: true, Length: >= SmallestPage }) return null;
        Database? database = null;
        try
        {
            database = new Database(path);
            if (Schema.VersionOf(database) > 0 && database.Value<string>("PRAGMA quick_check(1)") == "ok") return database;
        }
        catch (SqliteException e) when (e.SqliteErrorCode is Corrupt or NotADatabase)
        {
            Log.Warning($"{path}: {e.Message}");
        }
        database?.Dispose();
        return null;
    }

    /// <summary>After a crash, a save whose journal is missing has lost what was confirmed since the journal began.</summary>
    bool IsOlderThanBackup() =>
        WithBackup(() => Database.Value<long>(BackupsOf("backup")) > Database.Value<long>(BackupsOf("main")));

    /// <summary>
    /// Reads the records that have changed since the backup, which has only readable ones. A damaged one is set aside, and that of the backup takes its place.
    /// </summary>
    void CheckRecords()
    {
        const string Changed = "SELECT owner, kind, json FROM main.records AS own";
        const string SinceBackup =
            " WHERE NOT EXISTS (SELECT 1 FROM backup.records AS old WHERE old.owner = own.owner AND old.kind = own.kind AND old.json = own.json)";
        if (!WithBackup(() => Mend(Changed + SinceBackup, hasBackup: true))) Mend(Changed, hasBackup: false);

        bool Mend(string query, bool hasBackup)
        {
            var rows = Database.Rows(query, static row => (Owner: row.GetInt32(0), Kind: row.GetString(1), Json: row.GetString(2)))
                .ToLookup(static row => RecordSet.IsReadable(row.Kind, row.Json), static row => (row.Owner, row.Kind));
            if (hasBackup) ChangedRecords = [.. rows[true]];
            (int Owner, string Kind)[] damaged = [.. rows[false]];
            if (damaged.Length == 0) return true;
            // SQLite can't take a row out of an index of its JSON if that is no JSON.
            var indexes = Database.Rows("SELECT name, sql FROM main.sqlite_schema WHERE type = 'index' AND sql LIKE '%json_extract%'",
                static row => (Name: row.GetString(0), Sql: row.GetString(1)));
            foreach (var index in indexes) Database.Script($"DROP INDEX main.{index.Name}");
            foreach (var (owner, kind) in damaged)
            {
                var isRestored = hasBackup && Database.Value<int>("SELECT count(*) FROM backup.records" + Named, owner, kind) > 0;
                Notice += RecordSet.SetAside(Database, owner, kind, isRestored);
                if (isRestored) Database.Execute("INSERT INTO main.records SELECT * FROM backup.records" + Named, owner, kind);
            }
            foreach (var index in indexes) Database.Script(index.Sql);
            return true;
        }
    }

    /// <summary>False without a readable backup.</summary>
    bool WithBackup(Func<bool> look)
    {
        if (!File.Exists(backup)) return false;
        var attached = false;
        try
        {
            Database.Execute("ATTACH $1 AS backup", backup);
            attached = true;
            return look();
        }
        catch (SqliteException e)
        {
            Log.Warning($"{backup}: {e.Message}");
            return false;
        }
        finally
        {
            if (attached) Database.Script("DETACH backup");
        }
    }

    static string BackupsOf(string schema) => $"SELECT value FROM {schema}.facts WHERE name = 'backups'";

    Database? Recover(string fault)
    {
        var what = File.Exists(path) ? $"{fault}，原文件保留为 {Path.GetFileName(Files.SetAside(path))}。" : "存档不见了。";
        if (File.Exists(path + Journal)) Files.SetAside(path + Journal);
        if (File.Exists(backup))
        {
            Files.WriteWhole(path, file => file.Write(File.ReadAllBytes(backup)));
            if (OpenIfSound() is { } restored)
            {
                Notice = $"{what}已恢复到 {File.GetLastWriteTime(backup):yyyy-MM-dd HH:mm} 的备份。";
                return restored;
            }
            File.Delete(path);
            Files.SetAside(backup);
        }
        Notice = what + "没有可用的备份，只能重新开始。";
        return null;
    }

    /// <summary>A backup that fails leaves the last one in place, and the game goes on.</summary>
    public void BackUp()
    {
        backedUpAt = Stopwatch.GetTimestamp();
        var part = backup + Files.Part;
        try
        {
            // Both files have the number, so a start can tell which is older.
            Database.Execute("REPLACE INTO facts SELECT 'backups', coalesce(max(value), 0) + 1 FROM facts WHERE name = 'backups'");
            backedUpRows = Database.RowsWritten;
            File.Delete(part);
            Database.Value<object>("VACUUM INTO $1", part);
            File.Move(part, backup, overwrite: true);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{backup} can't be written: {e.Message}");
        }
    }
}
