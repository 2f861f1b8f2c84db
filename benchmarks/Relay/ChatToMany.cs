/*
 * Fills two chat rooms of one server and measures a line of chat spoken in each. The constructor
 * enters one speaker per room as a Session in this process, then starts this program again with
 * the other people as arguments. There Listen connects a client for each of them, and the
 * constructor waits until both rooms are full. Ours and Theirs hand a ready-made call straight to
 * the speaker's session, so no socket lies on the speaker's side.
 */
using System.Diagnostics;
using System.Globalization;
using System.Net;
using Keepfall.Game;
using Keepfall.LocalServer;
using LiteNetLib;

namespace Keepfall.Bench;

/// <summary>
/// What a line of chat costs the server in a room of 50 people against one in a room of 5. The others' clients run in a program of their own.
/// </summary>
sealed class ChatToMany : IComparison, IDisposable
{
    const string Program = "chat-listeners";
    const int Many = 50, Few = 5;

    /// <summary>
    /// Players come in pairs, so the division rounds up: 55 people need (50 + 5 + 1) / 2 = 28
    /// pairs.
    /// </summary>
    readonly DuelServer server = new(pairs: (Many + Few + 1) / 2);
    readonly Process listeners;
    readonly Session[] speakers;
    readonly byte[][] lines = [DuelServer.Call("UserChat", 1, "墙高塔坚！"), DuelServer.Call("UserChat", 2, "墙高塔坚！")];

    public ChatToMany()
    {
        // Person i is half i % 2 of pair i / 2. Numbers 0 to 49 go to room 1, and 50 to 54 to room
        // 2.
        var people = Enumerable.Range(0, Many + Few).Select(i => (Id: server.PlayerOf(i / 2, i % 2), Room: i < Many ? 1 : 2)).ToList();
        // The first person of each room, numbers 0 and 50. The order matters: speakers[0] must be
        // in the big room and speakers[1] in the small one.
        var speaking = people.DistinctBy(static person => person.Room).ToList();
        speakers = [.. speaking.Select(person => Enter(person.Id, person.Room))];
        string[] words =
        [
            Path.Combine(AppContext.BaseDirectory, "Keepfall.Bench.dll"), Program, $"{server.Peers.FightPort}",
            .. people.Except(speaking).Select(person => $"{person.Id}:{server.RoomSecretOf(person.Id)}:{person.Room}"),
        ];
        // The listeners wait for the end of their standard input. As this process holds the other
        // end of the pipe, they also finish when it dies without Dispose.
        listeners = Process.Start(new ProcessStartInfo("dotnet", words) { RedirectStandardInput = true })!;
        if (!SpinWait.SpinUntil(() => AllListen, TimeSpan.FromSeconds(20)))
            throw new TimeoutException("Not everybody has come.");
    }

    public double Limit => 3;

    /// <summary>
    /// The counts include the speakers and must match exactly, with the big room first. Further
    /// rooms are ignored.
    /// </summary>
    bool AllListen => server.Peers.Server.Chats.World is [{ Count: Many }, { Count: Few }, ..];

    public void Ours() => speakers[0].Receive(lines[0]);

    public void Theirs() => speakers[1].Receive(lines[1]);

    public void Dispose()
    {
        // Who can't keep up is cut off, and would cost nothing.
        if (!AllListen) throw new InvalidOperationException("Some have left.");
        listeners.Kill();
        listeners.Dispose();
        server.Dispose();
    }

    /// <summary>Listens until the bench ends. False when this is no such program.</summary>
    public static bool Listen(string[] args)
    {
        // Takes the arguments in the order in which the constructor lists them: the marker, the
        // port, then id:secret:room for each person.
        if (args is not [Program, var port, .. var people]) return false;
        foreach (var person in people)
        {
            var (id, secret, room) = person.Split(':') is [var first, var second, var third] ? (Number(first), second, Number(third)) : default;
            var events = new EventBasedNetListener();
            events.PeerConnectedEvent += peer =>
            {
                // Logging in has to arrive before entering the room, hence the ordered delivery.
                // Each packet is the message type and four zero bytes, followed by the call.
                foreach (var call in (byte[][])[DuelServer.Call("MLoginChat", id, secret), DuelServer.Call("InSysChatRoom", 1, room)])
                    peer.Send([QelNativeUdpClient.Message, 0, 0, 0, 0, .. call], DeliveryMethod.ReliableOrdered);
            };
            var client = LibraryManager.Create(events);
            client.Start();
            client.Connect(new IPEndPoint(IPAddress.Loopback, Number(port)), "bench");
        }
        // Keeps the process and its clients alive until the bench closes the pipe or kills it.
        Console.In.ReadToEnd();
        return true;

        static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
    }

    Session Enter(int player, int room)
    {
        var session = new Session(server.Peers.Server, static _ => { }, Service.Chat);
        session.Receive(DuelServer.Call("MLoginChat", player, server.RoomSecretOf(player)));
        session.Receive(DuelServer.Call("InSysChatRoom", 1, room));
        return session;
    }
}
