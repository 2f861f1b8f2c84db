/*
 * Stands between clients and a real server on the same machine and replaces some of the values on
 * their way to the clients. The base constructor starts the three services overridden here: web
 * answers, framed messages over TCP, and datagrams. Each one asks Strikes whether to act, then has
 * the bytes rewritten by a Change overload, for datagrams by way of Spoil. The services run side
 * by side and share the dice and the counters, so each draw is made under a lock on the dice.
 */
using System.Buffers.Binary;
using System.Collections;
using System.Net;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using Keepfall.Game;
using LiteNetLib;

namespace Keepfall.Play.Tests;

/// <summary>A server's owner who means harm: now and then he puts something of his own in the place of a value that the server sends.</summary>
/// <param name="trap">An address that no client may ask.</param>
/// <param name="honest">Answers and pushes that he lets pass at first.</param>
/// <param name="lures">He changes nothing but addresses, and all of them.</param>
/// <param name="duels">He changes nothing but what is said in fights and chats, once a fight has begun.</param>
sealed partial class HostileHost(int port, string trap, int seed, int honest, bool lures, bool duels) : Relay(port)
{
    /// <summary>In ms.</summary>
    const int LostAfter = 10_000;

    /// <summary>
    /// Without a proxy a request goes straight to this machine whatever the environment says, and a
    /// redirect from the server counts as its answer instead of being followed here.
    /// </summary>
    static readonly HttpClient server = new(new SocketsHttpHandler { UseProxy = false, AllowAutoRedirect = false });

    /// <summary>
    /// Field initialisers run before the base constructor, so this is ready when the first client
    /// comes. A seed fixes the row of draws, but which message gets which draw depends on the order
    /// in which the services ask.
    /// </summary>
    readonly Random dice = new(seed);
    int answers;

    readonly object?[] values =
    [
        trap, $"<a href={trap}>a</a><color=#12", "../../../escaped", "/tmp/../tmp/escaped", "\e[2J\n\0", new string('长', 20_000), "{0}{9}|,;:", "", null,
        int.MaxValue, int.MinValue, -1, 0, 3e38f, float.NaN, new object?[] { null, "x" }, new Hashtable { ["id"] = "../../escaped" },
    ];

    static HostileHost() => QelStreamReader.heightInt = false;

    /// <summary>How many values he has changed.</summary>
    public int Changes { get; private set; }

    /// <summary>
    /// Counts only what Strikes was asked about and was of a kind to change, those let pass at
    /// first included.
    /// </summary>
    public int Answers => answers;

    /// <summary>How many batches of events have come from fights between players.</summary>
    public int Batches { get; private set; }

    protected override void ServeWeb(int port)
    {
        var web = new HttpListener { Prefixes = { $"http://{Host}:{port}/" } };
        web.Start();
        Stopped.Register(web.Abort);
        _ = Run();

        async Task Run()
        {
            while (web.IsListening) _ = Answer(await web.GetContextAsync());
        }
    }

    /// <summary>The game server's messages follow their length in two bytes.</summary>
    protected override async Task PassAnswers(Stream server, Stream client, CancellationToken stop)
    {
        var head = new byte[2];
        while (true)
        {
            // At the end of the stream this throws, and the base class then closes both
            // connections. A head of 01 2C announces 300 bytes; if the change makes them 320, the
            // head becomes 01 40.
            await server.ReadExactlyAsync(head, stop);
            var body = new byte[BinaryPrimitives.ReadUInt16BigEndian(head)];
            await server.ReadExactlyAsync(body, stop);
            if (Strikes(!duels)) body = Change(body);
            BinaryPrimitives.WriteUInt16BigEndian(head, (ushort)body.Length);
            await client.WriteAsync((byte[])[.. head, .. body], stop);
        }
    }

    protected override void ServeDatagrams(int port)
    {
        var events = new EventBasedNetListener();
        var clients = LibraryManager.Create(events, LostAfter);
        events.ConnectionRequestEvent += Connect;
        events.NetworkReceiveEvent += (client, message, channel, _) =>
            ((NetPeer)client.Tag).Send(message.GetRemainingBytes(), channel, DeliveryMethod.ReliableOrdered);
        events.PeerDisconnectedEvent += static (client, _) => ((NetPeer)client.Tag).NetManager.Stop();
        clients.Start(IPAddress.Parse(Host), IPAddress.IPv6Loopback, port);
        Stopped.Register(() => clients.Stop());

        void Connect(ConnectionRequest request)
        {
            // Each client gets its own connection to the real server, opened with the key that the
            // client sent, and Tag ties the two peers together. When one side goes, the other is
            // ended too.
            var answers = new EventBasedNetListener();
            var server = LibraryManager.Create(answers, LostAfter);
            server.Start();
            var line = server.Connect(new IPEndPoint(IPAddress.Loopback, port), request.Data.GetString());
            // Waits at most 10 seconds for the server's reply, so that the client isn't accepted,
            // and sends nothing, while the line is still being made.
            SpinWait.SpinUntil(() => line.ConnectionState != ConnectionState.Outgoing, LostAfter);
            var client = request.Accept();
            client.Tag = line;
            answers.NetworkReceiveEvent += (_, message, _, _) => client.Send(Spoil(message.GetRemainingBytes()), DeliveryMethod.ReliableOrdered);
            answers.PeerDisconnectedEvent += (_, _) => client.Disconnect();
        }
    }

    /// <summary>A message of the fight server follows a byte.</summary>
    byte[] Spoil(byte[] message)
    {
        if (message.AsSpan().IndexOf("ES"u8) > 0) Batches++;
        if (duels && Batches == 0 || !Strikes(isMeant: true)) return message;
        // Three times in four the first byte stays and something behind it is changed. Otherwise
        // the message is cut to a shorter one, perhaps to nothing, which Changes doesn't count.
        return Pick(4) > 0 ? [message[0], .. Change(message[1..])] : message[..Pick(message.Length)];
    }

    /// <summary>
    /// Finds values but not keys: a match must follow a colon, bracket or comma, and a string must
    /// have no colon after it. In {"id":5,"n":["a"]} it finds 5 and "a".
    /// </summary>
    [GeneratedRegex("""(?<=[:\[,]\s*)("(\\.|[^"\\])*"(?!\s*:)|-?\d[\d.eE+-]*|true|false|null)""")]
    private static partial Regex JsonValue();

    async Task Answer(HttpListenerContext context)
    {
        var (question, answer) = (context.Request, context.Response);
        using var request = new HttpRequestMessage(new(question.HttpMethod), $"http://127.0.0.1:{question.Url!.Port}{question.RawUrl}");
        using var body = new MemoryStream();
        await question.InputStream.CopyToAsync(body);
        if (body.Length > 0) request.Content = new ByteArrayContent(body.ToArray());
        // The request refuses headers that describe a body, such as Content-Type. They go to its
        // content, or are dropped when there is none.
        foreach (var name in question.Headers.AllKeys)
            if (!request.Headers.TryAddWithoutValidation(name!, question.Headers[name]))
                request.Content?.Headers.TryAddWithoutValidation(name!, question.Headers[name]);
        using var given = await server.SendAsync(request);
        var bytes = await given.Content.ReadAsByteArrayAsync();
        answer.StatusCode = (int)given.StatusCode;
        if (given.Content.Headers.ContentMD5 is { } hash) answer.Headers["Content-MD5"] = Convert.ToBase64String(hash);
        if (given.Content.Headers.LastModified is { } changed) answer.Headers["Last-Modified"] = changed.ToString("r");
        if (Strikes(!duels))
        {
            if (given.Content.Headers.ContentType?.MediaType == "application/json") bytes = Change(Encoding.UTF8.GetString(bytes));
            else answer.Redirect(trap);
        }
        if (question.HttpMethod != "HEAD") await answer.OutputStream.WriteAsync(bytes);
        answer.Close();
    }

    /// <param name="isMeant">It is of the kind that he changes.</param>
    bool Strikes(bool isMeant)
    {
        // The order of the tests matters: an answer of another kind isn't counted, and no dice are
        // thrown for the honest ones. With honest at 3, the fourth answer is the first that can be
        // struck, one time in five, or surely with lures.
        lock (dice) return isMeant && ++answers > honest && (lures || dice.Next(5) == 0);
    }

    object? Harm()
    {
        lock (dice)
        {
            Changes++;
            return values[dice.Next(values.Length)];
        }
    }

    [GeneratedRegex("""(?<=")(http:/)?/[^"]*(?=")""")]
    private static partial Regex JsonAddress();

    byte[] Change(string json)
    {
        if (lures)
        {
            Changes += JsonAddress().Count(json);
            return Encoding.UTF8.GetBytes(JsonAddress().Replace(json, trap));
        }
        var places = JsonValue().Matches(json);
        if (places.Count == 0) return Encoding.UTF8.GetBytes(json);
        var place = places[Pick(places.Count)];
        // JSON has no NaN and the serializer refuses it, so both floats become 3e38.
        var harm = Harm() switch
        {
            float => "3e38",
            Hashtable => """{"id":"../../escaped"}""",
            var value => JsonSerializer.Serialize(value),
        };
        return Encoding.UTF8.GetBytes(json[..place.Index] + harm + json[(place.Index + place.Length)..]);
    }

    /// <summary>
    /// Changes the array under the byte key 0 in place and writes the whole table again. A message
    /// of another shape comes back as it was, and so does one that would outgrow the two bytes for
    /// its length.
    /// </summary>
    byte[] Change(byte[] message)
    {
        using var reader = new QelStreamReader(message);
        if (reader.ReadObject() is not Hashtable table || table[(byte)0] is not object?[] values) return message;
        if (lures) Lure(values);
        else Change(values);
        using var writer = new QelStreamWriter();
        var changed = writer.ObjectToBytes(table);
        return changed.Length <= ushort.MaxValue ? changed : message;
    }

    /// <summary>Puts something into the list, or into one of the lists and tables in it.</summary>
    void Change(IList list)
    {
        if (list.Count == 0) return;
        var place = Pick(list.Count);
        // Goes down into a filled list three times in four, and into a filled table seven times in
        // eight; otherwise the element itself is replaced. An int[] can't hold a value of another
        // type, so its elements stay as they are.
        if (list[place] is IList { Count: > 0 } inner && Pick(4) > 0) Change(inner);
        else if (list[place] is Hashtable { Count: > 0 } table && Pick(8) > 0) Change(table);
        else if (list.GetType().IsAssignableFrom(typeof(object[])) || list is List<object?>) list[place] = Harm();
    }

    /// <summary>
    /// The table must not be empty, or ElementAt throws; the callers check that.
    /// </summary>
    void Change(Hashtable table)
    {
        // Texts have other hashes in each process, and so another order.
        var key = table.Keys.Cast<object>().OrderBy(static key => $"{key}", StringComparer.Ordinal).ElementAt(Pick(table.Count));
        if (table[key] is IList { Count: > 0 } inner && Pick(4) > 0) Change(inner);
        else if (table[key] is Hashtable { Count: > 0 } below && Pick(8) > 0) Change(below);
        else table[key] = Harm();
    }

    void Lure(object? value)
    {
        if (value is object?[] list)
        {
            for (var i = 0; i < list.Length; i++)
                if (IsAddress(list[i])) list[i] = trap;
                else Lure(list[i]);
        }
        else if (value is Hashtable table)
        {
            // The keys are copied first, because setting a value during the enumeration of a table
            // makes the enumerator throw.
            foreach (var key in table.Keys.Cast<object>().ToArray())
                if (IsAddress(table[key])) table[key] = trap;
                else Lure(table[key]);
        }

        bool IsAddress(object? text)
        {
            var isOne = text is string and (['/', ..] or ['h', 't', 't', 'p', ':', ..]);
            if (isOne) Changes++;
            return isOne;
        }
    }

    int Pick(int count)
    {
        lock (dice) return dice.Next(count);
    }
}
