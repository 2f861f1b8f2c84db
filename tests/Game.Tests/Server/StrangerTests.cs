/*
 * A server with real sockets is set against clients that flood it, stay silent, send broken
 * messages or read nothing. RawClient connects to the game server and RawPeer to the port for
 * fights, and a few raw requests go to the address for logins. Often a second, well-behaved client
 * asks questions meanwhile, and its answers must come within the longest answer's time. LogIn
 * prepares an account and its ticket on the server directly, so that a RawPeer can log in to
 * fights without the other connections.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>What one hostile client could do to all others, over real sockets.</summary>
public sealed class StrangerTests : ServerTest
{
    /// <summary>A busy machine alone makes some answers take a second or two. Whoever is really held up waits far longer.</summary>
    static readonly TimeSpan longestAnswer = TimeSpan.FromSeconds(10);

    /// <summary>
    /// The tests here use this server and not the one of the base class. It keeps its save in a
    /// subfolder of the same folder.
    /// </summary>
    readonly LocalPeers peers;

    public StrangerTests() => peers = new(new(Path.Combine(Folder, "peers"), "key"));

    public override void Dispose()
    {
        // Must end before the base class deletes the folder that holds its save.
        peers.Dispose();
        base.Dispose();
    }

    [Fact]
    public void When_files_run_out_the_game_server_goes_on_accepting_later()
    {
        // The test relies on prlimit and on /proc.
        if (!OperatingSystem.IsLinux()) return;
        var crowd = Enumerable.Range(0, 50).Select(_ => new RawClient()).ToArray();
        var isRefused = false;
        Log.Written += Hear;
        var id = Environment.ProcessId;
        // The shell notes the old limit on open files, waits for a number, sets it and answers
        // with an empty line. At the next line it restores the old limit. It is started
        // beforehand, as starting a process needs files too.
        string[] limits =
            ["-c", $"old=$(prlimit -p {id} -n -o SOFT --noheadings); read files; prlimit -p {id} -n$files:; echo; read _; prlimit -p {id} -n$old:"];
        using (var shell = Process.Start(new ProcessStartInfo("sh", limits) { RedirectStandardInput = true, RedirectStandardOutput = true })!)
        {
            // The limit is the number of files open now plus 5: with 200 open it is 205, far too
            // few for fifty connections.
            shell.StandardInput.WriteLine(Directory.GetFiles("/proc/self/fd").Length + 5);
            // Waits for the shell's answer, so that nobody connects before the limit holds.
            shell.StandardOutput.ReadLine();
            foreach (var client in crowd) client.Connect(peers);
            Until(() => isRefused, "the refusal");
            shell.StandardInput.WriteLine();
            shell.WaitForExit();
        }
        // The event outlives this test and would go on calling its handler.
        Log.Written -= Hear;
        foreach (var client in crowd) client.Dispose();
        using var friend = new RawClient();
        friend.Connect(peers);
        Assert.True(friend.LogIn(peers.Server, "friend") > 0);

        // Once heard, the refusal stays noted, whatever is logged after it.
        void Hear(string text, string stack, LogKind kind) => isRefused |= text.Contains("can't be accepted", StringComparison.Ordinal);
    }

    [Fact]
    public void An_address_gets_a_hundred_connections_and_others_still_get_in()
    {
        var crowd = Enumerable.Range(0, 101).Select(_ => new RawClient()).ToArray();
        foreach (var client in crowd) client.Connect(peers);
        // The first hundred connections are still open, so the last one is one too many.
        Assert.True(crowd[^1].IsCutOff());
        // Another loopback address, which the server counts separately. The crowd is disposed only
        // afterwards, so its address is still full when the friend logs in.
        using var friend = new RawClient("127.0.0.2");
        friend.Connect(peers);
        Assert.True(friend.LogIn(peers.Server, "friend") > 0);
        foreach (var client in crowd) client.Dispose();
    }

    [Fact]
    public void Whoever_does_not_log_in_is_cut_off()
    {
        // A server of its own whose timers run out early, so the wait for the cut-off is short.
        using var hasty = new LocalPeers(new(Path.Combine(Folder, "hasty"), "key") { Time = new Hasty() });
        using var silent = new RawClient();
        silent.Connect(hasty);
        using var peer = new RawPeer(hasty.FightPort, "key");
        Assert.True(silent.IsCutOff());
        Assert.True(peer.IsCutOff());
    }

    /// <summary>Anybody can write another address on a datagram.</summary>
    [Fact]
    public void A_thousand_addresses_that_ask_for_a_connection_cost_no_threads()
    {
        byte[] request = [];
        using var friend = new RawPeer(peers.FightPort, peers.Options.Key, layer: new BadLayer(datagram =>
        {
            // Keeps a copy of the first datagram that the friend sends, which is its request for a
            // connection. It is sent again below from the other addresses.
            if (request.Length == 0) request = [.. datagram];
            return datagram.Count;
        }));
        LogIn(friend, "ann");
        var threads = Threads();
        for (var number = 0; number < 1000; number++)
        {
            using var sender = new UdpClient(new IPEndPoint(IPAddress.Parse($"127.1.{number / 250}.{1 + number % 250}"), 0));
            sender.Send(request, "127.0.0.1", peers.FightPort);
        }
        Assert.InRange(friend.Ask("TestString", "?"), TimeSpan.Zero, longestAnswer);
        // Threads take a while to start.
        Thread.Sleep(1000);
        // A thread for each address would add a thousand. A hundred more than before leaves room
        // for the runtime's own.
        Assert.InRange(Threads(), 1, threads + 100);

        static int Threads()
        {
            using var self = Process.GetCurrentProcess();
            return self.Threads.Count;
        }
    }

    [Fact]
    public void A_client_may_measure_its_delay_before_it_logs_in()
    {
        using var friend = new RawPeer(peers.FightPort, peers.Options.Key);
        friend.Ask("Test");
        LogIn(friend, "ann");
        for (var asked = 0; asked < 5; asked++) Assert.InRange(friend.Ask("TestString", "?"), TimeSpan.Zero, longestAnswer);
    }

    [Fact]
    public void Whoever_a_busy_machine_works_for_slowly_stays_in_the_fight()
    {
        peers.Server.Calls.Add(typeof(TestCalls));
        using var friend = new RawPeer(peers.FightPort, peers.Options.Key);
        LogIn(friend, "ann");
        friend.Ask("TestWork", 1000);
        Assert.InRange(friend.Ask("TestString", "?"), TimeSpan.Zero, longestAnswer);
    }

    /// <summary>Reading the larger one took 23 s, during which no fight went on.</summary>
    [Theory]
    [InlineData(false, 100_000, 1)]
    [InlineData(true, 13_000, 30)]
    public void A_table_of_equal_hashes_freezes_no_fight(bool isPlayer, int entries, int messages)
    {
        using var friend = new RawPeer(peers.FightPort, peers.Options.Key);
        using var stranger = new RawPeer(peers.FightPort, peers.Options.Key);
        // Whoever doesn't is cut off after a while, which a busy machine needs for the questions below.
        LogIn(friend, "ann");
        if (isPlayer) LogIn(stranger, "eve");
        for (var sent = 0; sent < messages; sent++) stranger.Send(RawPeer.EqualHashes(entries));
        // The message takes a while to arrive.
        for (var second = 0.0; second < 2; second += .05)
        {
            // Asks about forty times over two seconds, so that a stall shows whenever the message
            // is read.
            Assert.InRange(friend.Ask("TestString", "?"), TimeSpan.Zero, longestAnswer);
            Thread.Sleep(50);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_sends_parts_of_long_messages_is_cut_off_unless_they_are_whole(bool areWhole)
    {
        using var peer = new RawPeer(peers.FightPort, peers.Options.Key, layer: areWhole ? null : BadLayer.Holes());
        LogIn(peer, "ann");
        // Both cases send the same 1.5 million characters, so it is the missing parts that decide
        // and not the amount.
        for (var sent = 0; sent < 25; sent++) peer.Send("TestString", new string('x', 60_000));
        if (areWhole) Assert.InRange(peer.Ask("TestString", "?"), TimeSpan.Zero, longestAnswer);
        else Assert.True(peer.IsCutOff());
    }

    [Fact]
    public void Whoever_answers_pings_but_confirms_no_message_is_cut_off()
    {
        using var peer = new RawPeer(peers.FightPort, peers.Options.Key, layer: BadLayer.Unconfirmed());
        LogIn(peer, "ann");
        Assert.True(peer.IsCutOff());
    }

    [Fact]
    public void Of_two_clients_behind_one_router_the_greedy_one_is_cut_off()
    {
        peers.Server.Calls.Add(typeof(TestCalls));
        using var friend = new RawPeer(peers.FightPort, peers.Options.Key);
        using var greedy = new RawPeer(peers.FightPort, peers.Options.Key, layer: BadLayer.Unconfirmed());
        LogIn(friend, "ann");
        LogIn(greedy, "eve");
        // Nearly as much as may wait for an address. The friend's answer is too much.
        for (var asked = 0; asked < 11; asked++) greedy.Send("TestBytes", 1_500_000);
        // The empty answer is the twelfth. Once it is counted, the eleven large ones, 16.5 million
        // bytes together, have been made and wait for the greedy client before the friend asks for
        // a million more.
        greedy.Send("TestBytes", 0);
        Until(() => TestCalls.Answers == 12);
        Assert.InRange(friend.Ask("TestBytes", 1_000_000), TimeSpan.Zero, longestAnswer);
        Assert.True(greedy.IsCutOff());
    }

    [Fact]
    public void Nonsense_over_http_leaves_no_line_in_the_log()
    {
        // The last request asks for this file, so it has to exist.
        Files.WriteWhole(Path.Combine(Folder, "peers", "store", "file"), static _ => { });
        // No JSON, an upload that is broken off, and a time after which there is none.
        Ask("POST /user/login", "Content-Length: 8\r\n\r\n{\"a\":xxx");
        // Promises 8 bytes and sends one. The header makes the server answer before the body is
        // there, so the client has something to receive before it breaks off.
        Ask("POST /user/login", "Content-Length: 8\r\nExpect: 100-continue\r\n\r\n{");
        Ask("GET /store/file", "If-Modified-Since: Fri, 31 Dec 9999 23:59:59 GMT\r\n\r\n");
        // A busy machine notices the end of a connection late.
        Thread.Sleep(1000);
        Assert.Empty(Errors);

        void Ask(string call, string rest)
        {
            // Lingering for zero seconds makes closing the socket reset the connection instead of
            // ending it in order.
            using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { LingerState = new(true, 0), ReceiveTimeout = 60_000 };
            socket.Connect(IPAddress.Loopback, new Uri(peers.LoginAddress).Port);
            socket.Send(Encoding.ASCII.GetBytes($"{call} HTTP/1.1\r\nHost: keepfall\r\n{rest}"));
            Assert.NotEqual(0, socket.Receive(new byte[1000]));
        }
    }

    [Fact]
    public void A_client_that_reads_nothing_holds_up_nobody_and_is_cut_off()
    {
        using var deaf = new RawClient();
        deaf.Connect(peers);
        var id = deaf.LogIn(peers.Server, "deaf");
        var slowest = TimeSpan.Zero;
        // 24 million characters are pushed to a client that never reads. The time of each
        // transaction is taken, because a push that waited for the socket would hold up the
        // others.
        for (var i = 0; i < 400; i++)
        {
            var start = Stopwatch.GetTimestamp();
            peers.Server.Transact(realm => realm.GetPlayer(id).Push("Noise", new string('x', 60_000)));
            slowest = TimeSpan.FromTicks(Math.Max(slowest.Ticks, Stopwatch.GetElapsedTime(start).Ticks));
        }
        Assert.InRange(slowest, TimeSpan.Zero, longestAnswer);
        Assert.True(deaf.IsCutOff());
    }

    /// <summary>
    /// The ticket is issued before the room's secret is read, and the peer then logs in with the id
    /// and that secret.
    /// </summary>
    void LogIn(RawPeer peer, string account)
    {
        var id = peers.Server.Transact(realm => realm.Accounts.LogIn(account, "secret").Id);
        peers.Server.Tickets.Issue(id, "token");
        peer.Ask("MLoginBattle", id, peers.Server.Tickets.RoomSecret(id));
    }

    /// <summary>Its timers are due after a fiftieth of their time.</summary>
    sealed class Hasty : TimeProvider
    {
        /// <summary>
        /// Only the first due time is shortened: a wait of 50 seconds takes one. The period and the
        /// clock itself stay as they are.
        /// </summary>
        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
            base.CreateTimer(callback, state, dueTime / 50, period);
    }
}
