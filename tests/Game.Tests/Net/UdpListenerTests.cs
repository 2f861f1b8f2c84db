/*
 * Connects listeners to one server over real UDP, and in some tests speaks the protocol by hand
 * from a bare socket. The server's handlers run on other threads and fill thread-safe collections,
 * from which Take waits. In the handwritten datagrams the first byte is the kind: 00 asks for a
 * connection, 01 grants it, 03 carries data, 04 acknowledges and 05 says that there is no such
 * connection.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Keepfall.Game.Tests;

/// <summary>Real sockets on loopback; every wait is for a signal and bounded.</summary>
public sealed class UdpListenerTests : IDisposable
{
    /// <summary>Requests for a connection, two a second.</summary>
    const int Patience = 120;

    readonly BlockingCollection<(QelUDPClient From, byte[] Message)> received = [];
    readonly BlockingCollection<QelUDPClient> accepted = [];
    readonly BlockingCollection<QelUDPClient> closed = [];
    readonly ConcurrentQueue<Exception> errors = [];
    readonly QelUdpListener server = NewListener();
    readonly int port;

    /// <summary>
    /// The handlers are attached before Listen, so that no early connection is missed. Port 0 lets
    /// the system choose, and Listen returns its choice.
    /// </summary>
    public UdpListenerTests()
    {
        server.OnException += errors.Enqueue;
        server.OnAccept += client =>
        {
            client.OnRecive += (from, message) => received.Add((from, message));
            client.OnClose += closed.Add;
            accepted.Add(client);
        };
        port = server.Listen(IPAddress.Loopback, 0);
    }

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData(NetDeliveryMethod.Unreliable)]
    [InlineData(NetDeliveryMethod.ReliableOrdered)]
    public void Messages_go_both_ways_until_one_side_stops(NetDeliveryMethod mode)
    {
        var answers = new BlockingCollection<byte[]>();
        using var listener = NewListener();
        var client = listener.Connect(IPAddress.Loopback, port, mode, retry: Patience);
        Assert.NotNull(client);
        client.OnRecive += (_, message) => answers.Add(message);

        client.Send(new byte[] { 1, 2, 3 });
        var (peer, question) = Take(received);
        Assert.Equal([1, 2, 3], question);
        // The server learns the mode from the request for a connection.
        Assert.Equal(mode, peer.netDeliveryMethod);
        peer.Send(new byte[] { 4 });
        Assert.Equal([4], Take(answers));

        listener.Dispose();
        Assert.Same(peer, Take(closed));
        // Holds right after the event only because the connection is taken out before OnClose is
        // raised.
        Assert.Equal(0, server.Count);
        Assert.Empty(errors);
    }

    [Fact]
    public void Nobody_there_gives_no_connection()
    {
        // No program is ever given this port, as it may be with one that was just free.
        const int discard = 9;
        using var listener = NewListener();
        Assert.Null(listener.Connect(IPAddress.Loopback, discard, NetDeliveryMethod.ReliableOrdered, retry: 3, rate: 5));
        // A listener connects once; even a failed attempt uses it up.
        Assert.Throws<InvalidOperationException>(() => listener.Connect(IPAddress.Loopback, port, NetDeliveryMethod.ReliableOrdered));
    }

    [Fact]
    public void A_repeated_request_gets_the_same_connection_and_data_confirms_it()
    {
        using var peer = NewPeer();
        // The request holds the asker's own id, 7, and the delivery mode. The reply repeats that
        // id and adds the one the server gave out.
        var reply = Ask(peer, "00" + "07000000" + "03");
        Assert.StartsWith("01" + "07000000", reply);
        Assert.Equal(reply, Ask(peer, "00" + "07000000" + "03"));
        // Skips two digits of kind and eight of the asker's id.
        var id = reply[10..];
        // The confirmation was lost; the first data arrives.
        Assert.Equal("04" + "07000000" + "01000000", Ask(peer, "03" + id + "01000000" + "00000000" + "AB"));
        Assert.Equal([0xAB], Take(received).Message);
        Assert.Single(accepted);
    }

    [Fact]
    public void A_stranger_cannot_speak_for_a_connection()
    {
        using var listener = NewListener();
        var client = listener.Connect(IPAddress.Loopback, port, NetDeliveryMethod.ReliableOrdered, retry: Patience)!;
        // Ids are written as on the wire, low byte first.
        var id = Convert.ToHexString(BitConverter.GetBytes(Take(accepted).id));
        var remote = Convert.ToHexString(BitConverter.GetBytes(client.id));
        using var stranger = NewPeer();
        // The id is right but the sender's address is not, so the data is dropped and the stranger
        // is told that he has no connection.
        Assert.Equal("05" + id, Ask(stranger, "03" + id + "01000000" + "00000000" + "AB"));
        // The false 05 gets no answer, so data for an unknown id follows; its answer shows that
        // the server has dealt with both.
        Assert.Equal("05" + "63000000", Ask(stranger, "05" + remote, "03" + "63000000"));
        // This packet also has number 1. Had the stranger's been taken, this one would be dropped
        // as a double.
        client.Send(new byte[] { 1 });
        Assert.Equal([1], Take(received).Message);
        Assert.Empty(closed);
    }

    [Fact]
    public void Nonsense_is_reported_and_the_connection_goes_on()
    {
        using var listener = NewListener();
        var client = listener.Connect(IPAddress.Loopback, port, NetDeliveryMethod.ReliableOrdered, retry: Patience)!;
        var peer = Take(accepted);
        var random = new Random(7);
        var stranger = new IPEndPoint(IPAddress.Loopback, 9);
        var real = new byte[60];
        // A genuine head for the living connection, so that half of the datagrams get past the
        // first checks.
        new DatagramWriter(real, UdpDatagramType.PSH, peer.id).UInt(1);
        for (var i = 0; i < 5000; i++)
        {
            var datagram = new byte[random.Next(60)];
            if (i % 2 == 0)
                random.NextBytes(datagram);
            else
                real.AsSpan(0, datagram.Length).CopyTo(datagram);
            for (var flips = random.Next(4); flips > 0 && datagram.Length > 0; flips--)
                datagram[random.Next(datagram.Length)] = (byte)random.Next(256);
            // Handed over directly, without a socket, as if it had come from that address.
            server.ReciveData(datagram, stranger);
        }
        Assert.NotEmpty(errors);
        // Random bytes can form a proper request and add a connection, so the count may grow, but
        // within a limit.
        Assert.InRange(server.Count, 1, 300);
        client.Send(new byte[] { 1 });
        Assert.Equal([1], Take(received).Message);
    }

    /// <summary>
    /// Background threads do not keep the test process alive if a listener is left running.
    /// </summary>
    static QelUdpListener NewListener() =>
        new(body => new Thread(() => body()) { IsBackground = true }.Start(), Thread.Sleep, 548);

    UdpClient NewPeer()
    {
        var peer = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0)) { Client = { ReceiveTimeout = 60000 } };
        // A connected UDP socket takes datagrams only from the server.
        peer.Connect(IPAddress.Loopback, port);
        return peer;
    }

    /// <summary>Sends the datagrams and gives the answer to the last.</summary>
    static string Ask(UdpClient peer, params string[] datagrams)
    {
        // Only one answer is read, so the datagrams before the last must be ones that get none.
        foreach (var datagram in datagrams)
            peer.Send(Convert.FromHexString(datagram));
        IPEndPoint? from = null;
        return Convert.ToHexString(peer.Receive(ref from));
    }

    static T Take<T>(BlockingCollection<T> queue)
    {
        Assert.True(queue.TryTake(out var item, 60000), "nothing came");
        return item;
    }
}
