namespace Keepfall.Game;

/// <summary>One connection of a transport, from the attempt to its end. Its callbacks run on background threads.</summary>
public abstract class NetLink(string host, int port) : IDisposable
{
    int over;

    /// <summary>Called when messages can be sent.</summary>
    public Action Opened = () => { };

    /// <summary>Called for each message.</summary>
    public Action<byte[]> Received = _ => { };

    /// <summary>Called when the attempt failed or the connection was lost, but not after <see cref="Dispose"/>.</summary>
    public Action Ended = () => { };

    protected string Host => host;

    protected int Port => port;

    /// <summary>Begins the attempt and returns at once.</summary>
    public abstract void Start();

    /// <summary>Sends the head and the message, at the next <see cref="Flush"/> at the latest. Without a connection they are lost.</summary>
    public abstract void Send(ReadOnlySpan<byte> head, NetPacket message);

    /// <summary>Called after the last message of a batch.</summary>
    public virtual void Flush() { }

    public void Dispose()
    {
        if (Interlocked.Exchange(ref over, 1) == 0) Release();
        GC.SuppressFinalize(this);
    }

    /// <summary>Closes the sockets. Called once.</summary>
    protected abstract void Release();

    /// <summary>Logs the reason, closes the sockets and calls <see cref="Ended"/>. Does nothing after <see cref="Dispose"/>.</summary>
    protected void End(string reason)
    {
        if (Interlocked.Exchange(ref over, 1) != 0) return;
        Log.Error($"[{host}:{port}]{reason}");
        Release();
        Ended();
    }
}
