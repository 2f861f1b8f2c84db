/*
 * Runs the TCP client against a raw socket and the UDP client against an echoing listener, to
 * check framing, opening, closing and failure. Received frames go into a blocking collection that
 * Frame waits on, while openings and closings go into a list that Await compares.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Keepfall.Game.Tests;

/// <summary>The transports against bare sockets on loopback.</summary>
public class TransportTests : WorldTest
{
    readonly BlockingCollection<string> frames = [];
    readonly List<string> events = [];

    T Add<T>() where T : QelNetClient, new()
    {
        var client = new SceneObject("client").Add<T>();
        client.OnRecive_Base += (_, bytes) => frames.Add(Convert.ToHexString(bytes));
        client.OnOpen += _ => events.Add("open");
        client.OnClose += _ => events.Add("close");
        return client;
    }

    /// <summary>
    /// The list is never cleared, so each call has to name all events since the start of the test.
    /// </summary>
    void Await(params string[] expected)
    {
        Until(() => events.Count >= expected.Length, expected[^1]);
        Assert.Equal(expected, events);
    }

    /// <summary>
    /// Blocks without running a world frame, so OnRecive_Base has to be raised on another thread.
    /// After a minute "nothing" makes the assertion fail instead of hanging.
    /// </summary>
    string Frame() => frames.TryTake(out var frame, 60000) ? frame : "nothing";

    [Fact]
    public void Tcp_frames_arrive_whole_however_they_are_cut()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var client = Add<QelTcpClient>();
        client.addUserID = true;
        new SceneObject("player").Add<ZUserData>().userId = 0x01020304;
        Assert.Equal(0, client.Connect("127.0.0.1", ((IPEndPoint)listener.LocalEndpoint).Port));
        using var server = listener.AcceptSocket();
        server.NoDelay = true;
        Await("open");

        client.Send(new NetPacket([0xAA, 0xBB]));
        var sent = new byte[8];
        for (var read = 0; read < sent.Length;) read += server.Receive(sent.AsSpan(read));
        // The length is two bytes, high byte first, and counts the user id: 4 + 2 = 6.
        Assert.Equal("0006" + "01020304" + "AABB", Convert.ToHexString(sent));

        // The cuts fall inside the length and inside the body. The last part holds an empty frame,
        // which is not reported, two whole frames and the first byte of another length.
        foreach (var part in new[] { "00", "02", "A1", "A2", "0000" + "0001B1" + "0001C1" + "00" })
            server.Send(Convert.FromHexString(part));
        Assert.Equal(["A1A2", "B1", "C1"], new[] { Frame(), Frame(), Frame() });
        // With the 00 left over from before, this announces two bytes and brings one.
        server.Send(Convert.FromHexString("02D1")); // a frame that never ends
        server.Dispose();
        Await("open", "close");
        Assert.True(client.closed);

        // The unfinished frame must not spill into the new connection.
        client.Connect("127.0.0.1", ((IPEndPoint)listener.LocalEndpoint).Port);
        using var again = listener.AcceptSocket();
        again.Send(Convert.FromHexString("0001E1"));
        Assert.Equal("E1", Frame());
        client.Close();
        Await("open", "close", "open", "close");
        // Receiving zero bytes means that the other side has closed.
        Assert.Equal(0, again.Receive(sent));
    }

    [Fact]
    public void An_unreachable_server_is_told_and_does_not_hold_the_frame()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        // The listener is stopped at once, so that nobody answers on this port.
        var port = ((IPEndPoint)listener.LocalEndpoint).Port;
        listener.Stop();
        var client = Add<QelTcpClient>();
        client.Send(new NetPacket([1])); // lost without a word
        // Zero only says that the attempt has begun; its failure arrives later as a close. An
        // unusable port gives -1 at once.
        Assert.Equal(0, client.Connect("127.0.0.1", port));
        Await("close");
        Assert.Contains("建立连接失败", Assert.Single(Errors));
        Assert.Equal(-1, client.Connect("127.0.0.1", 0));
    }

    [Fact]
    public void The_games_own_datagrams_carry_messages_both_ways()
    {
        using var listener = new QelUdpListener(body => QelTaskRunner.StartThread(body, TaskCreationOptions.LongRunning), Thread.Sleep, 548);
        listener.OnAccept += peer => peer.OnRecive += (_, message) => peer.Send(message);
        var client = Add<QelUdpClient>();
        client.Connect("127.0.0.1", listener.Listen(IPAddress.Loopback, 0));
        Await("open");
        // Far more than one datagram of 548 bytes holds, so it has to be split and joined both
        // ways.
        var message = new byte[5000];
        new Random(1).NextBytes(message);
        client.Send(new NetPacket(message));
        Assert.Equal(Convert.ToHexString(message), Frame());
        listener.Dispose();
        Await("open", "close");
    }
}
