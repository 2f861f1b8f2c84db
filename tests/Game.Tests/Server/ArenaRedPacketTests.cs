/*
 * Checks when an arena's master gets a red packet, who may share it and how her earnings reach her
 * by letter. Ann holds the arena and bob looks on; both have a player connection and a separate
 * Link for the arena. Fights are settled directly through arena.Decide, without duels. The steps
 * build on each other, since the packet is limited by the day and the letters add up.
 */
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
        // Both visitors get 500 coins, the master included, and the packet is gone.
        Assert.Equal((coins.Item1 + 500, coins.Item2 + 500, 0), (ann.Player.Count(ItemId.Coin), bob.Player.Count(ItemId.Coin), Packet()));
        Assert.Equal("现在没有红包", Act(ann, Share).Value);

        // The arena fails: what it has brought comes as she takes it again, without the share that she has had.
        arena.Close();
        Defend();
        // Ten more defended fights on the same day bring no second packet.
        Assert.Equal(0, Packet());
        Assert.Equal(2000, LetterCoins());

        // The next day she leaves before she has shared.
        ann.Link.Call("OutRoom", Zone, LastOfZone);
        Server.Skip(TimeSpan.FromDays(1));
        ann.Link.Call("InChatRoom", LastOfZone);
        arena.Close();
        // Counted after the earlier letters have come, so that the difference below belongs to the
        // last reign alone.
        var before = LetterCoins();
        Defend();
        Assert.Equal(10000, Packet());
        ann.Link.Call("OutRoom", Zone, LastOfZone);
        // 2500 is 500 more than the first letter: the master's own share, which she hadn't taken,
        // is added.
        Assert.Equal(before + 2500, LetterCoins());

        void Defend()
        {
            Act(ann, Take, 1);
            for (var fight = 0; fight < 10; fight++)
            {
                // Checked before each fight, so the packet can't come earlier than with the tenth.
                Assert.Equal(0, Packet());
                Server.Transact(realm => arena.Decide(realm, masterStays: true));
            }
        }

        int LetterCoins() => ann.Player.Read(static player =>
            player.Get<Letters>().All.Where(static letter => letter.Letter.MainTitle == "擂台奖励")
                .Sum(static letter => Prizes.Parse(letter.Goods).CountOf(ItemId.Coin)));

        // Read through bob, who stays in the room while ann leaves and returns.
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
