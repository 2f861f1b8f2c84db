namespace Keepfall.Game;

/// <summary>One connection of a transport, from the attempt to its end. It speaks from threads of its own.</summary>
public abstract class NetLink(string host, int port) : IDisposable
{
    int over;

    /// <summary>The peer can be talked to.</summary>
    public Action Opened = () => { };

    /// <summary>A message of the peer.</summary>
    public Action<byte[]> Received = _ => { };

    /// <summary>The attempt failed or the connection was lost.</summary>
    public Action Ended = () => { };

    protected string Host => host;

    protected int Port => port;

    /// <summary>Begins the attempt and returns at once.</summary>
    public abstract void Start();

    /// <summary>Sends the message behind the transport's own head, with the next <see cref="Flush"/> at the latest. Without a connection it is lost.</summary>
    public abstract void Send(ReadOnlySpan<byte> head, NetPacket message);

    /// <summary>No more messages follow for now.</summary>
    public virtual void Flush() { }

    public void Dispose()
    {
        if (Interlocked.Exchange(ref over, 1) == 0) Release();
        GC.SuppressFinalize(this);
    }

    /// <summary>Closes the sockets. Called once.</summary>
    protected abstract void Release();

    /// <summary>Tells the end and why, unless the transport itself left the connection.</summary>
    protected void End(string reason)
    {
        if (Interlocked.Exchange(ref over, 1) != 0) return;
        Log.Error($"[{host}:{port}]{reason}");
        Release();
        Ended();
    }
}
