/*
 * Checks the datagram protocol without sockets: delivery modes, splitting, the bytes on the wire,
 * time-outs, the wrap of packet numbers and damaged input. Some tests join two clients by a
 * SimulatedLink; others read OnSend and call Recive themselves, with a reader that starts after
 * the kind and id. A client sends nothing before Open, and Pass does the work that is due.
 */
using System.Buffers.Binary;

namespace Keepfall.Game.Tests;

public class UdpDeliveryTests
{
    public static TheoryData<NetDeliveryMethod, int> ModesAndSeeds =>
        [.. from mode in Enum.GetValues<NetDeliveryMethod>() from seed in Enumerable.Range(1, 5) select (mode, seed)];

    [Theory]
    [MemberData(nameof(ModesAndSeeds))]
    public void Each_mode_keeps_its_word_on_a_bad_link(NetDeliveryMethod mode, int seed)
    {
        const int count = 200;
        var link = new SimulatedLink(mode, seed);
        var random = new Random(seed);
        // Relies on the reliable modes having the highest values of the enum.
        var reliable = mode >= NetDeliveryMethod.ReliableUnordered;
        // Reliable messages may need several datagrams; the others are short enough for one. Four
        // bytes is the least, as each message starts with its number.
        var messages = Enumerable.Range(0, count).Select(i => Message(i, random.Next(4, reliable ? 3000 : 500))).ToArray();
        foreach (var message in messages)
        {
            link.Client.Send(message);
            // Sends are 10 ms apart while delays reach 149 ms, so datagrams overtake each other.
            link.Run(10);
        }
        // An unreliable mode has no count to wait for and runs the full minute.
        link.Run(60000, () => reliable && link.Received.Count == count);
        link.Run(2000); // time for late doubles

        var numbers = link.Received.ConvertAll(message => BinaryPrimitives.ReadInt32LittleEndian(message));
        Assert.All(link.Received, message => Assert.Equal(messages[BinaryPrimitives.ReadInt32LittleEndian(message)], message));
        // A reliable mode must bring each number exactly once; only ReliableOrdered must also keep
        // the order, so the other is sorted first. Unreliable modes need just over 50 different
        // messages of 200.
        if (reliable)
            Assert.Equal(Enumerable.Range(0, count), mode == NetDeliveryMethod.ReliableOrdered ? numbers : numbers.Order());
        else
            Assert.True(numbers.Distinct().Count() > count / 4);
        // Numbers must strictly rise: a message that comes late or twice is dropped.
        if (mode == NetDeliveryMethod.UnreliableSequenced)
            Assert.Equal(numbers.Distinct().Order(), numbers);
        Assert.True(link.Client.open && link.Server.open);
    }

    /// <summary>
    /// A whole message has 13 bytes of head, so 548 - 13 = 535 fit. A piece has 21, which leaves
    /// 527: 536 bytes give 527 and 9, the latter as 9 + 21 = 30, and 1200 give 527, 527 and 146.
    /// </summary>
    [Theory]
    [InlineData(535, new[] { 548 })]
    [InlineData(536, new[] { 548, 30 })]
    [InlineData(1200, new[] { 548, 548, 167 })]
    [InlineData(0, new[] { 13 })]
    public void Large_messages_travel_in_pieces(int length, int[] datagrams)
    {
        var link = new SimulatedLink(NetDeliveryMethod.ReliableOrdered, 1) { Loss = 0, Doubling = 0 };
        List<int> sizes = [];
        link.Client.OnSend += (_, datagram) => sizes.Add(datagram.Length);
        link.Client.Send(new byte[length]);
        link.Run(500);
        Assert.Equal(datagrams, sizes);
        Assert.Equal(length, Assert.Single(link.Received).Length);
    }

    [Fact]
    public void A_data_packet_looks_on_the_wire_as_agreed()
    {
        var client = new QelUDPClient(5, 20, NetDeliveryMethod.ReliableOrdered, _ => { }, _ => { }) { remote_id = 0x01020304 };
        List<string> sent = [];
        client.OnSend += (_, datagram) => sent.Add(Convert.ToHexString(datagram));
        client.Open();
        client.Send(new byte[] { 0xAA });
        client.Send(Convert.FromHexString("A1A2A3A4A5A6A7A8A9AAABACAD"));
        // A data packet from the other side is acknowledged at once, which gives the last line
        // below.
        client.Recive(new DatagramReader(Convert.FromHexString("0100000000000000EE")), UdpDatagramType.PSH);
        // After kind and remote id comes the packet number, little-endian, then the number of the
        // split message, or 0 for a whole one. Pieces add their count and their place, counted
        // from 1. With 20 bytes after the id and 16 of numbers, a piece carries 4, so 13 bytes
        // make four pieces.
        Assert.Equal(
            [
                "03" + "04030201" + "01000000" + "00000000" + "AA",
                "03" + "04030201" + "02000000" + "01000000" + "04000000" + "01000000" + "A1A2A3A4",
                "03" + "04030201" + "03000000" + "01000000" + "04000000" + "02000000" + "A5A6A7A8",
                "03" + "04030201" + "04000000" + "01000000" + "04000000" + "03000000" + "A9AAABAC",
                "03" + "04030201" + "05000000" + "01000000" + "04000000" + "04000000" + "AD",
                "04" + "04030201" + "01000000",
            ],
            sent);
    }

    [Fact]
    public void What_is_sent_before_opening_leaves_afterwards_in_order()
    {
        var client = new QelUDPClient(1, 543, NetDeliveryMethod.UnreliableSequenced, _ => { }, _ => { });
        List<byte> sent = [];
        // The messages are one byte long, so the last byte of a datagram is the message.
        client.OnSend += (_, datagram) => sent.Add(datagram[^1]);
        client.Send(new byte[] { 1 });
        client.Send(new byte[] { 2 });
        Assert.Empty(sent);
        client.Open();
        client.Pass();
        Assert.Equal([1, 2], sent);
    }

    [Fact]
    public void A_peer_that_never_acknowledges_is_given_up_after_a_minute()
    {
        // Doubling has to be 0 as well, since a double is sent even when the first copy is lost.
        var link = new SimulatedLink(NetDeliveryMethod.ReliableOrdered, 1) { Loss = 1, Doubling = 0 };
        var closed = 0;
        var sendings = 0;
        link.Client.OnClose += _ => closed++;
        link.Client.OnSend += (_, _) => sendings++;
        link.Client.Send(new byte[10]);
        link.Run(59000);
        Assert.Equal((0, true), (closed, link.Client.open));
        link.Run(7000);
        // The client has already given up by now; closing again must not raise OnClose a second
        // time.
        link.Client.Close();
        Assert.Equal((1, false), (closed, link.Client.open));
        Assert.InRange(sendings, 10, 20); // the waits double up to 5 s
    }

    [Fact]
    public void The_time_out_follows_the_round_trips()
    {
        var estimate = new RoundTripEstimate();
        estimate.ResetTimeOut(100);
        // The time-out is the average plus four times the deviation: 362 + 4 * 150 = 962.
        Assert.Equal((362, 150, 962), (estimate.ARTT, estimate.DRTT, estimate.Timeout));
        for (var i = 0; i < 100; i++)
            estimate.ResetTimeOut(0);
        // Steady samples pull the time-out down to its floor of 50, and very slow ones up to its
        // ceiling of 5000.
        Assert.Equal(50, estimate.Timeout);
        for (var i = 0; i < 100; i++)
            estimate.ResetTimeOut(60000);
        Assert.Equal(5000, estimate.Timeout);
    }

    /// <summary>
    /// After uint.MaxValue - 1 comes 1: neither uint.MaxValue nor 0 is given out.
    /// </summary>
    [Theory]
    [InlineData(0u, 1u, 1u)]
    [InlineData(uint.MaxValue - 2, uint.MaxValue - 1, uint.MaxValue - 1)]
    [InlineData(uint.MaxValue - 1, 1u, 1u)]
    public void Packet_numbers_go_round(uint last, uint next, uint newer)
    {
        Assert.Equal(next, PacketNumber.Next(last));
        // Distance is measured around the circle, so 1 is ahead of uint.MaxValue - 1 although it
        // is smaller.
        Assert.True(PacketNumber.Ahead(last, newer) > 0);
        Assert.True(PacketNumber.Ahead(newer, last) < 0);
    }

    [Theory]
    [InlineData("01000000" + "01000000" + "FFFFFF7F" + "01000000" + "AA")] // 2147483647 pieces
    [InlineData("01000000" + "01000000" + "00800000" + "01000000" + "AA")] // 32768 pieces
    [InlineData("01000000" + "01000000" + "02000000" + "03000000" + "AA")] // piece 3 of 2
    [InlineData("01000000" + "01000000" + "02000000" + "00000000" + "AA")] // piece 0
    [InlineData("01000000" + "01000000" + "02000000")] // ends too early
    [InlineData("00000000" + "00000000" + "AA")] // a number never given out
    [InlineData("FFFFFF00" + "00000000" + "AA")] // far ahead
    public void Lying_heads_take_no_memory_and_leave_the_connection_whole(string body)
    {
        var link = new SimulatedLink(NetDeliveryMethod.ReliableOrdered, 1);
        var bytes = Convert.FromHexString(body);
        // The counter covers this thread only, which is enough because Recive does its work on the
        // caller's thread.
        var before = GC.GetAllocatedBytesForCurrentThread();
        // A bad head may be refused by this exception or dropped quietly; both are fine as long as
        // nothing is delivered.
        try
        {
            link.Server.Recive(new DatagramReader(bytes), UdpDatagramType.PSH);
        }
        catch (InvalidDataException)
        {
        }
        // Room for a pooled buffer; believing a head takes more than twice as much.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100000);
        Assert.Empty(link.Received);
        Assert.True(link.Server.open);
    }

    [Theory]
    [InlineData(NetDeliveryMethod.UnreliableSequenced)]
    [InlineData(NetDeliveryMethod.ReliableUnordered)]
    [InlineData(NetDeliveryMethod.ReliableOrdered)]
    public void Mutated_datagrams_are_refused_or_taken_but_never_break_the_receiver(NetDeliveryMethod mode)
    {
        var random = new Random(3);
        List<byte[]> real = [];
        var sender = new QelUDPClient(1, 60, mode, _ => { }, _ => { });
        // Kind and id are cut off, because Recive starts behind them.
        sender.OnSend += (_, datagram) => real.Add(datagram[5..].ToArray());
        sender.Open();
        // With 60 bytes after the id, 52 is the longest message that stays whole, 53 the first
        // that is split, and 200 makes five pieces of up to 44.
        foreach (var length in new[] { 0, 10, 52, 53, 200 })
            sender.Send(new byte[length]);

        var receiver = new QelUDPClient(2, 60, mode, _ => { }, _ => { });
        receiver.Open();
        for (var i = 0; i < 10000; i++)
        {
            var datagram = (byte[])real[random.Next(real.Count)].Clone();
            // Up to three changes, each a cut or one altered byte; with none, the receiver gets a
            // genuine datagram or a repeat of one.
            for (var changes = random.Next(4); changes > 0 && datagram.Length > 0; changes--)
            {
                if (random.Next(4) == 0)
                    datagram = datagram[..random.Next(datagram.Length)];
                else
                    datagram[random.Next(datagram.Length)] = (byte)random.Next(256);
            }
            var before = GC.GetAllocatedBytesForCurrentThread();
            try
            {
                receiver.Recive(new DatagramReader(datagram), random.Next(10) == 0 ? UdpDatagramType.ACK : UdpDatagramType.PSH);
            }
            catch (InvalidDataException)
            {
            }
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2_000_000);
        }
        Assert.True(receiver.open);
    }

    /// <summary>
    /// The number seeds the content and then overwrites the first four bytes, so the length must be
    /// at least 4.
    /// </summary>
    static byte[] Message(int number, int length)
    {
        var message = new byte[length];
        new Random(number).NextBytes(message);
        BinaryPrimitives.WriteInt32LittleEndian(message, number);
        return message;
    }
}
