/*
 * Speaks the game's protocol without the game. The constructor logs in at the user centre and the
 * server over HTTP, opens a TCP connection to the address it is told, and authenticates there.
 * After that Send writes a call as a hashtable with byte keys, and Call also reads messages until
 * the one with the matching id arrives. All connections leave from the address in From, so it has
 * to be set before the first client is made.
 */
using System.Buffers.Binary;
using System.Collections;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall.Play.Tests;

/// <summary>The least of a client: logs in over HTTP, then makes blocking calls over TCP. The benchmarks use it too.</summary>
sealed class WireClient : IDisposable
{
    /// <summary>
    /// Shared by all clients. A connection that is already in its pool keeps the local address it
    /// was bound to, even if From changes later.
    /// </summary>
    static readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false, ConnectCallback = Connect });

    readonly NetworkStream stream;
    readonly TcpFrames frames;
    /// <summary>
    /// The length before each message. It is reused by every Call, so one client can't be read from
    /// two threads at once.
    /// </summary>
    readonly byte[] head = new byte[2];

    /// <summary>Goes as far as a reconnect does, so calls that are sent again get their stored answers.</summary>
    public WireClient(string address, string account, string secret)
    {
        // The one-key login creates an unknown account.
        AskUserCentre(RemoteServer.ClientSettings(address), UserCentreCall.SingleKeyLogin, new() { ["single_login_token"] = $"{account}:{secret}" });
        // Works only after the call above, which makes sure that the account exists. The answer
        // names the game server as host:port.
        var login = Post(address + "/user/login", new() { ["sdkid"] = account, ["accessToken"] = secret });
        var server = login.GetVal("server", "").Split(':');
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        socket.Bind(new IPEndPoint(From, 0));
        socket.Connect(server[0], int.Parse(server[1]));
        // The stream owns the socket that frames also sends on, so disposing of the stream closes
        // both directions.
        stream = new NetworkStream(socket, ownsSocket: true);
        frames = new TcpFrames(socket);
        // Waits for the answer, so a constructed client is a logged-in one, and a refusal throws
        // from the constructor.
        Call(0, "Auth", new Hashtable { ["uid"] = login.GetVal("userid", 0), ["subid"] = login.GetVal("subid", 0), ["token"] = secret });
    }

    /// <summary>This machine's address from which all connect.</summary>
    public static IPAddress From { get; set; } = IPAddress.Any;

    /// <summary>Gives the answer's value. A refusal throws <see cref="InvalidOperationException"/>, a lost connection <see cref="IOException"/>.</summary>
    public object? Call(int number, string method, params object?[] arguments)
    {
        // Messages with another id are read and dropped. That includes the answer to an earlier
        // Send, which can't be had any more once a later Call has passed it.
        var callback = Send(number, method, arguments);
        while (true)
        {
            stream.ReadExactly(head);
            // The two bytes give the length of the body alone, at most 65535.
            var body = new byte[BinaryPrimitives.ReadUInt16BigEndian(head)];
            stream.ReadExactly(body);
            using var reader = new QelStreamReader(body);
            var message = (Hashtable)reader.ReadObject()!;
            // The keys are boxed bytes, so the casts are needed: an int 1 would find nothing.
            if (!callback.Equals(message[(byte)1])) continue;
            var value = ((object?[])message[(byte)0]!)[0];
            // Only an int 0 means success. Any other value, or none, is a refusal, with the value
            // as its reason.
            return message[(byte)3] is 0 ? value : throw new InvalidOperationException($"{method}: {value}");
        }
    }

    /// <summary>Makes a call without reading its answer. Returns the id of the answer.</summary>
    public string Send(int number, string method, params object?[] arguments)
    {
        // Number 7 and method "Buy" give "C_Buy7". Repeating both repeats the id, which is how a
        // call is sent again.
        var callback = $"C_{method}{number}";
        using var writer = new QelStreamWriter();
        frames.Send(writer.ObjectToBytes(new Hashtable { [(byte)0] = arguments, [(byte)1] = method, [(byte)2] = callback, [(byte)4] = number }));
        return callback;
    }

    public void Dispose() => stream.Dispose();

    public static Hashtable AskUserCentre(Dictionary<string, string> settings, UserCentreCall call, Hashtable body)
    {
        var (app, time) = (settings["user_centre_id"], $"{DateTimeOffset.UtcNow.ToUnixTimeSeconds()}");
        // The signature is made over a copy of the body, so the secret is signed but not sent. The
        // time must be the same one as in the header.
        var sign = WXSDKTool.GetMD5Sign(new(body) { ["appid"] = app, ["appsecret"] = settings["user_centre_secret"], ["timestamp"] = time });
        return Post($"{settings["user_centre"]}/{call.Path}", body, ("QX-Appid", app), ("QX-Timestamp", time), ("QX-Sign", sign));
    }

    static async ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken stop)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        socket.Bind(new IPEndPoint(From, 0));
        await socket.ConnectAsync(context.DnsEndPoint, stop);
        return new NetworkStream(socket, ownsSocket: true);
    }

    /// <summary>
    /// Blocks until the answer is there. The status isn't looked at, so an error's body is parsed
    /// like any other.
    /// </summary>
    static Hashtable Post(string url, Hashtable body, params (string Name, string Value)[] headers)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, url) { Content = new StringContent(HashtableTool.ToCompactJson(body), Encoding.UTF8) };
        foreach (var (name, value) in headers) request.Headers.Add(name, value);
        using var response = http.Send(request);
        return HashtableTool.JsonToHashtable(new StreamReader(response.Content.ReadAsStream()).ReadToEnd())!;
    }
}
