using System.Buffers.Binary;
using System.Collections;
using System.Net.Sockets;
using System.Text;
using Keepfall.Game;

namespace Keepfall.Content.Tests;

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
        var question = new StringContent(HashtableTool.ToCompactJson(new Hashtable { ["sdkid"] = account, ["accessToken"] = secret }), Encoding.UTF8);
        using var response = http.Send(new HttpRequestMessage(HttpMethod.Post, address + "/user/login") { Content = question });
        var login = HashtableTool.JsonToHashtable(new StreamReader(response.Content.ReadAsStream()).ReadToEnd());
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
}
