/*
 * Sets up a local server in a temporary folder, logs in the given number of players with plenty of
 * gems, and connects one of them over a WireClient. Buy then makes one purchase as that player and
 * counts up the call number, so that no two calls of an instance share one.
 */
using Keepfall.ContentBuilder;
using Keepfall.Game;
using Keepfall.LocalServer;
using Keepfall.Play.Tests;

namespace Keepfall.Bench;

/// <summary>A server with so many players, of whom one is connected and buys coins.</summary>
sealed class SavingServer : IDisposable
{
    readonly LocalPeers peers;
    readonly WireClient client;
    int number;

    public SavingServer(int players)
    {
        ProjectContent.Open(ConfigFile.BUNDLE);
        Tables.Open(ProjectContent.Bundles);
        peers = new(new(Folder, "bench") { Limited = false });
        peers.Server.Transact(realm =>
        {
            for (var i = 0; i < players; i++) realm.Accounts.LogIn("player" + i, "secret").Inventory.Grant(ItemId.Gem, 10_000_000);
        });
        // Picks a player from the middle, such as player50 of 100. Name and password must match
        // those of the loop above.
        client = new WireClient(peers.LoginAddress, "player" + players / 2, "secret");
    }

    /// <summary>
    /// The initializer runs before the constructor's body, which already needs the folder for the
    /// server.
    /// </summary>
    public string Folder { get; } = Directory.CreateTempSubdirectory("keepfall").FullName;

    /// <summary>What the last purchase wrote: the inventory and the stored answer.</summary>
    public int BytesOfAPurchase => peers.Server.Transact(realm => realm.Database.Value<int>(
        "SELECT (SELECT max(length(json)) FROM records WHERE kind = 'inventory') + (SELECT max(length(message) + length(callback)) FROM answers)"));

    public void Buy() => client.Call(++number, "CheckGemWithCoin", 50);

    public void Dispose()
    {
        client.Dispose();
        peers.Dispose();
        // The folder goes last, after the client and the server that use it are disposed.
        Directory.Delete(Folder, recursive: true);
    }
}
