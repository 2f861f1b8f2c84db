using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class ArenaRedPacketTests : ServerTest
{
    const int Zone = 1, LastOfZone = 109, Take = 1, Share = 3;

    [Fact]
    public void Ten_defended_fights_bring_a_red_packet_a_day_which_the_master_shares_once()
    {
        var (ann, bob) = (Enter(), Enter());
        var arena = Server.Arenas.Find(Zone, LastOfZone);
        Defend();
        Assert.Equal(10000, Packet());
        Assert.Equal("只有擂主可以这样做", Act(bob, Share).Value);
        var coins = (ann.Player.Count(ItemId.Coin), bob.Player.Count(ItemId.Coin));
        Act(ann, Share);
        Assert.Equal((coins.Item1 + 500, coins.Item2 + 500, 0), (ann.Player.Count(ItemId.Coin), bob.Player.Count(ItemId.Coin), Packet()));
        Assert.Equal("现在没有红包", Act(ann, Share).Value);

        // Nobody is there for a while.
        arena.Close();
        Defend();
        Assert.Equal(0, Packet());

        void Defend()
        {
            Act(ann, Take, 1);
            for (var fight = 0; fight < 10; fight++)
            {
                Assert.Equal(0, Packet());
                Server.Transact(realm => arena.Decide(realm, masterStays: true));
            }
        }

        int Packet() => (int)((Hashtable)bob.Link.Call("GetArenaData", Zone, LastOfZone).Value!)["redpacket"]!;
    }

    static (int Code, object? Value) Act((TestPlayer Player, Link Link) visitor, int action, object? argument = null) =>
        argument is null ? visitor.Link.Call("ArenaAction", Zone, LastOfZone, action) : visitor.Link.Call("ArenaAction", Zone, LastOfZone, action, argument);

    (TestPlayer Player, Link Link) Enter()
    {
        var player = LogIn();
        player.Call("GetArenaZone", Zone);
        var link = new Link(Server);
        link.LogIn(player, "MLoginChat");
        link.Call("InChatRoom", LastOfZone);
        return (player, link);
    }
}
