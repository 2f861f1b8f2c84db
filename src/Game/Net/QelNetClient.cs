using System.Collections.Concurrent;

namespace Keepfall.Game;

/// <summary>
/// A transport: carries whole messages to one peer and back. Its network work runs on threads of its own;
/// that the connection opened or closed reaches listeners on the main thread.
/// </summary>
public class QelNetClient : Component
{
    readonly ConcurrentQueue<NetMessage?> queue = [];
    volatile bool isClosed = true;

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

    public bool closed
    {
        get => isClosed;
        protected set => isClosed = value;
    }

    /// <summary>Where the peer's message begins in the bytes that are delivered: behind the transport's identifier byte.</summary>
    public virtual int MessageStart => 1;

    /// <summary>Starts connecting. 0: under way, <see cref="OnOpen"/> or <see cref="OnClose"/> tells the outcome; anything else: it failed at once.</summary>
    public virtual int Connect(string host, int port)
    {
        this.host = host;
        this.port = port;
        return 0;
    }

    /// <summary>Sends one message. Any thread may call it.</summary>
    public virtual void Send(byte[] bytes) { }

    /// <summary>Sends one message on a channel of its own, where the transport has channels.</summary>
    public virtual void SendByChannel(byte[] bytes, char channel) { }

    public virtual void Close() { }

    /// <summary>Hands an event to the main thread.</summary>
    public void Post(NetMessage? message) => queue.Enqueue(message);

    protected void Deliver(byte[] bytes)
    {
        OnRecive_Base?.Invoke(this, bytes);
        if (OnRecive is not null) Post(new NetMessage(NetMessageType.recive, bytes));
    }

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
}
