/*
 * Checks that a spectator who joins a duel late, when much has already been relayed, is sent the
 * backlog in reasonable time. The duel is opened directly inside a transaction, filled with data,
 * and then watched by a raw peer that logs in with a ticket.
 */
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>A duel that has gone on for a while, over real sockets.</summary>
public sealed class LongDuelTests : ServerTest
{
    [Fact]
    public void Whoever_comes_late_to_watch_gets_all_that_was_sent()
    {
        using var peers = new LocalPeers(new(Path.Combine(Folder, "peers"), "key"));
        var (room, eve) = peers.Server.Transact(realm =>
        {
            var ann = realm.GetPlayer(realm.Accounts.LogIn("ann", "secret").Id);
            var opened = realm.Server.Duels.Open(realm, new FriendlyDuel(), Contender.Of(ann), Contender.Of(Resident.All[0], ann));
            return (opened, realm.Accounts.LogIn("eve", "secret").Id);
        });
        // Both seats together store half of Relay.MostStored, a large backlog that still fits.
        for (var seat = 0; seat < 2; seat++) room.Relay.Pass(seat, 1, new byte[Relay.MostStored / 4]);
        peers.Server.Tickets.Issue(eve, "token");
        using var watcher = new RawPeer(peers.FightPort, peers.Options.Key);
        watcher.Ask("MLoginBattle", eve, peers.Server.Tickets.RoomSecret(eve));
        Assert.InRange(watcher.Ask("WatchFight", room.Id), TimeSpan.Zero, TimeSpan.FromSeconds(15));
        Assert.Single(room.Relay.Watchers());
    }
}
