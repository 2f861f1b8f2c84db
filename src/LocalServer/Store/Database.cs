using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Keepfall.LocalServer;

/// <summary>One SQLite connection. Statements take their values as $1, $2 and so on, and are prepared once.</summary>
public sealed class Database : IDisposable
{
    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> prepared = [];

    /// <summary>Opens or creates a file. A commit is on the disk when it returns, and no other process can open the file meanwhile.</summary>
    public Database(string path)
    {
        connection = new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 1 }.ToString());
        try
        {
            connection.Open();
            Script("PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA foreign_keys = ON;");
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>Rows written since the file was opened, including those rolled back.</summary>
    public long RowsWritten { get; private set; }

    /// <summary>Runs an insert, update or delete and returns the number of rows changed.</summary>
    public int Execute(string sql, params ReadOnlySpan<object?> values)
    {
        var rows = Math.Max(0, Prepare(sql, values).ExecuteNonQuery());
        RowsWritten += rows;
        return rows;
    }

    /// <summary>The first column of the first row; the default when there is none.</summary>
    public T? Value<T>(string sql, params ReadOnlySpan<object?> values) => Prepare(sql, values).ExecuteScalar() switch
    {
        null or DBNull => default,
        T value => value,
        var other => (T)Convert.ChangeType(other, typeof(T), CultureInfo.InvariantCulture),
    };

    public List<T> Rows<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values)
    {
        using var reader = Prepare(sql, values).ExecuteReader();
        List<T> rows = [];
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    public void Dispose()
    {
        foreach (var command in prepared.Values) command.Dispose();
        prepared.Clear();
        connection.Dispose();
    }

    /// <summary>Runs statements that are needed only once.</summary>
    internal void Script(string sql)
    {
        using var command = new SqliteCommand(sql, connection);
        command.ExecuteNonQuery();
    }

    internal bool IsOpen => connection.Handle is not null;

    internal void Begin()
    {
        ObjectDisposedException.ThrowIf(!IsOpen, this);
        Prepare("BEGIN", []).ExecuteNonQuery();
    }

    internal void Commit() => Prepare("COMMIT", []).ExecuteNonQuery();

    /// <summary>Does nothing without a transaction: SQLite ends one by itself on some errors, such as a full disk.</summary>
    internal void RollBack()
    {
        if (IsOpen && SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0) Prepare("ROLLBACK", []).ExecuteNonQuery();
    }

    SqliteCommand Prepare(string sql, ReadOnlySpan<object?> values)
    {
        if (!prepared.TryGetValue(sql, out var command))
        {
            prepared[sql] = command = new SqliteCommand(sql, connection);
            for (var i = 1; i <= values.Length; i++) command.Parameters.Add(new SqliteParameter { ParameterName = "$" + i });
        }
        for (var i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return command;
    }
}
