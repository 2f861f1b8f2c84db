using System.Collections;
using System.Collections.Concurrent;

namespace Keepfall.Game.Tests;

/// <summary>A transport whose server is a few lines in a test. It answers at once, so that tests can run in virtual time.</summary>
public sealed class ScriptedServer : QelNetClient
{
    /// <summary>Gives the reply's code and value for a call; null leaves the call without one.</summary>
    public Func<string, object?[], (int Code, object? Value)?> Answer { get; set; } = (_, _) => (0, null);

    /// <summary>Whether the next attempts to connect succeed, in turn; then all do.</summary>
    public Queue<bool> Accepts { get; } = [];

    /// <summary>Every call that came, with the channel it came on, as "method" or "method@channel".</summary>
    public ConcurrentQueue<string> Came { get; } = [];

    public int Connections { get; private set; }

    /// <summary>Sends bytes as they are.</summary>
    public void SayBytes(params byte[] bytes) => Link!.Received([0, .. bytes]);

    /// <summary>Sends a push or a reply.</summary>
    public void Say(string? method, int? code, params object?[] values)
    {
        var message = new Hashtable { [(byte)0] = values };
        if (method is not null) message[(byte)1] = method;
        if (code is not null) message[(byte)3] = code;
        using var writer = new QelStreamWriter();
        Link?.Received([0, .. writer.ObjectToBytes(message)]);
    }

    /// <summary>Ends the connection from the server's side.</summary>
    public void Drop() => Link!.Ended();

    protected override NetLink MakeLink() => new ScriptedLink(this);

    sealed class ScriptedLink(ScriptedServer server) : NetLink("", 0)
    {
        public override void Start()
        {
            if (server.Accepts.TryDequeue(out var accepts) && !accepts)
            {
                Ended();
                return;
            }
            server.Connections++;
            Opened();
        }

        public override void Send(ReadOnlySpan<byte> head, NetPacket message)
        {
            using var reader = new QelStreamReader(message.Bytes);
            var call = (Hashtable)reader.ReadObject()!;
            var method = (string)call[(byte)1]!;
            server.Came.Enqueue(message.Channel == 0 ? method : $"{method}@{(int)message.Channel}");
            var answer = server.Answer(method, (object?[])call[(byte)0]!);
            if (call[(byte)2] is string callback && answer is var (code, value)) server.Say(callback, code, value);
        }

        protected override void Release() { }
    }
}
