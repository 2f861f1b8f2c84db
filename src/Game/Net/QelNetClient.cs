using System.Collections.Concurrent;

namespace Keepfall.Game;

/// <summary>
/// A transport: carries whole messages to one peer and back. The network work runs on background threads;
/// <see cref="OnOpen"/> and <see cref="OnClose"/> are raised on the main thread.
/// </summary>
public class QelNetClient : Component
{
    readonly ConcurrentQueue<NetMessage?> queue = [];
    volatile NetLink? link;
    volatile bool isClosed = true;

    /// <summary>Logs the length of every message.</summary>
    public bool debug;

    /// <summary>A message, on the main thread.</summary>
    public QelEvent<QelNetClient, byte[]>? OnRecive;

    /// <summary>A message as soon as it arrives, on the thread that received it.</summary>
    public QelEvent<QelNetClient, byte[]>? OnRecive_Base;

    /// <summary>The connection ended or couldn't be made.</summary>
    public event QelEvent<QelNetClient>? OnClose;

    public event QelEvent<QelNetClient>? OnOpen;

    /// <summary>The last target of <see cref="Connect"/>.</summary>
    public string host { get; private set; } = "";

    public int port { get; private set; }

    public bool closed => isClosed;

    /// <summary>The connection in use, or the attempt at one.</summary>
    protected NetLink? Link => link;

    /// <summary>Index of the message in the delivered bytes. Some transports put an identifier byte in front.</summary>
    public virtual int MessageStart => 1;

    /// <summary>The longest message that can be sent, in bytes.</summary>
    public virtual int LargestMessage => int.MaxValue;

    /// <summary>
    /// Drops an earlier connection and starts a new one. After the result 0, <see cref="OnOpen"/> or <see cref="OnClose"/> tells the outcome;
    /// with any other result it failed at once.
    /// </summary>
    public int Connect(string host, int port)
    {
        (this.host, this.port) = (host, port);
        Leave();
        if (port is < 1 or > ushort.MaxValue) return -1;
        if (MakeLink() is not { } next) return 0;
        next.Opened = () => Report(next, NetMessageType.open);
        next.Received = bytes => Deliver(next, bytes);
        next.Ended = () => Report(next, NetMessageType.close);
        link = next;
        next.Start();
        return 0;
    }

    /// <summary>Sends messages, in one batch if the transport can. Without a connection they are lost. Any thread may call it.</summary>
    public void Send(params ReadOnlySpan<NetPacket> messages)
    {
        var to = link;
        Span<byte> head = stackalloc byte[8];
        foreach (var message in messages)
        {
            if (debug) Log.Info($"{Name} send:{message.Bytes.Length}");
            to?.Send(head[..WriteHead(head, message.Channel)], message);
        }
        to?.Flush();
    }

    public void Close()
    {
        Leave();
        Post(new NetMessage(NetMessageType.close));
    }

    /// <summary>Hands an event to the main thread.</summary>
    public void Post(NetMessage? message) => queue.Enqueue(message);

    /// <summary>A connection to <see cref="host"/> and <see cref="port"/>, not started yet.</summary>
    protected virtual NetLink? MakeLink() => null;

    /// <summary>Writes the bytes that go in front of a message, and returns their number.</summary>
    protected virtual int WriteHead(Span<byte> head, char channel) => 0;

    protected override void OnStart()
    {
        if (Object.Parent is null) Object.SurviveScenes();
    }

    protected override void OnFrame()
    {
        while (queue.TryDequeue(out var message))
        {
            switch (message?.type)
            {
                case NetMessageType.open: OnOpen?.Invoke(this); break;
                case NetMessageType.close: OnClose?.Invoke(this); break;
                case NetMessageType.recive: OnRecive?.Invoke(this, message.bytes!); break;
            }
        }
    }

    protected override void OnDestroy() => Leave();

    void Leave()
    {
        var left = link;
        link = null;
        isClosed = true;
        left?.Dispose();
    }

    /// <summary>Ignores connections that were already dropped.</summary>
    void Report(NetLink from, NetMessageType what)
    {
        if (link != from) return;
        isClosed = what == NetMessageType.close;
        Post(new NetMessage(what));
    }

    void Deliver(NetLink from, byte[] bytes)
    {
        if (link != from) return;
        if (debug) Log.Info($"{Name} receive:{bytes.Length}");
        OnRecive_Base?.Invoke(this, bytes);
        if (OnRecive is not null) Post(new NetMessage(NetMessageType.recive, bytes));
    }
}
