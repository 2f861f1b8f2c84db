using Keepfall.LocalServer;

namespace Keepfall.Bench;

/// <summary>A call that changes the player, through socket and store, against a bare SQLite commit of as many bytes.</summary>
sealed class SavedCall : IComparison, IDisposable
{
    readonly SavingServer server = new(100);
    readonly Database bare;
    readonly byte[] bytes;

    public SavedCall()
    {
        server.Buy();
        bytes = new byte[server.BytesOfAPurchase];
        bare = new Database(Path.Combine(server.Folder, "bare.db"));
        bare.Execute("CREATE TABLE bare (id INTEGER PRIMARY KEY, bytes BLOB)");
    }

    /// <summary>Waiting for the disk and for the server's thread counts.</summary>
    public bool InOtherPrograms => true;

    public double Limit => 3;

    public void Ours() => server.Buy();

    public void Theirs()
    {
        bytes[0]++; // SQLite skips the write of an unchanged row
        bare.Execute("REPLACE INTO bare VALUES (1, $1)", bytes);
    }

    public void Dispose()
    {
        bare.Dispose();
        server.Dispose();
    }
}
