using System.Diagnostics;
using Microsoft.Data.Sqlite;

namespace Keepfall.LocalServer;

/// <summary>The database file and its backup. A damaged file is set aside, never overwritten, and the backup takes its place.</summary>
sealed class SaveFile : IDisposable
{
    public const string Name = "save.db", BackupName = "save.backup.db";

    const string Journal = "-wal";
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
            Database = (File.Exists(path) || File.Exists(backup) ? OpenIfSound() ?? Recover() : null) ?? Create();
            Schema.Migrate(Database);
        }
        catch (Exception e)
        {
            Database?.Dispose();
            if (e is SqliteException) throw new IOException($"无法打开存档 {path}\n{e.Message}", e);
            throw;
        }
        BackUp();
    }

    public Database Database { get; }

    /// <summary>For the player: what was wrong with the save and what was done about it.</summary>
    public string? Notice { get; private set; }

    public void BackUpIfDue()
    {
        if (Stopwatch.GetElapsedTime(backedUpAt) > backupInterval) BackUp();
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

    Database? Recover()
    {
        var what = File.Exists(path) ? $"存档已损坏，原文件保留为 {Path.GetFileName(Files.SetAside(path))}。" : "存档不见了。";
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
    void BackUp()
    {
        backedUpAt = Stopwatch.GetTimestamp();
        backedUpRows = Database.RowsWritten;
        var part = backup + Files.Part;
        try
        {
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
