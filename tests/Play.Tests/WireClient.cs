using System.Buffers.Binary;
using System.Collections;
using System.Net.Sockets;
using System.Text;
using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall.Play.Tests;

/// <summary>The least of a client: logs in over HTTP, then makes blocking calls over TCP. The benchmarks use it too.</summary>
sealed class WireClient : IDisposable
{
    static readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false });

    readonly NetworkStream stream;
    readonly TcpFrames frames;
    readonly byte[] head = new byte[2];

    /// <summary>Goes as far as a reconnect does, so calls that are sent again get their stored answers.</summary>
    public WireClient(string address, string account, string secret)
    {
        SignIn(address, account, secret);
        var login = Post(address + "/user/login", new() { ["sdkid"] = account, ["accessToken"] = secret });
        var server = login.GetVal("server", "").Split(':');
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        socket.Connect(server[0], int.Parse(server[1]));
        stream = new NetworkStream(socket, ownsSocket: true);
        frames = new TcpFrames(socket);
        Call(0, "Auth", new Hashtable { ["uid"] = login.GetVal("userid", 0), ["subid"] = login.GetVal("subid", 0), ["token"] = secret });
    }

    /// <summary>Gives the answer's value. A refusal throws <see cref="InvalidOperationException"/>, a lost connection <see cref="IOException"/>.</summary>
    public object? Call(int number, string method, params object?[] arguments)
    {
        var callback = $"C_{method}{number}";
        using var writer = new QelStreamWriter();
        frames.Send(writer.ObjectToBytes(new Hashtable { [(byte)0] = arguments, [(byte)1] = method, [(byte)2] = callback, [(byte)4] = number }));
        while (true)
        {
            stream.ReadExactly(head);
            var body = new byte[BinaryPrimitives.ReadUInt16BigEndian(head)];
            stream.ReadExactly(body);
            using var reader = new QelStreamReader(body);
            var message = (Hashtable)reader.ReadObject()!;
            if (!callback.Equals(message[(byte)1])) continue;
            var value = ((object?[])message[(byte)0]!)[0];
            return message[(byte)3] is 0 ? value : throw new InvalidOperationException($"{method}: {value}");
        }
    }

    public void Dispose() => stream.Dispose();

    /// <summary>The user centre's one-key login, which creates an unknown account.</summary>
    static void SignIn(string address, string account, string secret)
    {
        var settings = RemoteServer.ClientSettings(address);
        var (app, time) = (settings["user_centre_id"], $"{DateTimeOffset.UtcNow.ToUnixTimeSeconds()}");
        var body = new Hashtable { ["single_login_token"] = $"{account}:{secret}" };
        var sign = WXSDKTool.GetMD5Sign(new(body) { ["appid"] = app, ["appsecret"] = settings["user_centre_secret"], ["timestamp"] = time });
        Post($"{settings["user_centre"]}/{UserCentreCall.SingleKeyLogin.Path}", body, ("QX-Appid", app), ("QX-Timestamp", time), ("QX-Sign", sign));
    }

    static Hashtable Post(string url, Hashtable body, params (string Name, string Value)[] headers)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, url) { Content = new StringContent(HashtableTool.ToCompactJson(body), Encoding.UTF8) };
        foreach (var (name, value) in headers) request.Headers.Add(name, value);
        using var response = http.Send(request);
        return HashtableTool.JsonToHashtable(new StreamReader(response.Content.ReadAsStream()).ReadToEnd())!;
    }
}
