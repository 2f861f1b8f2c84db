using System.Diagnostics;

namespace Keepfall.Game;

/// <summary>A call that waits for its reply.</summary>
public sealed class CallBackInfo(string id, string call_method, int number, Action<int, object?> callback)
{
    /// <summary>The callback id, which the reply names.</summary>
    public readonly string method = id;
    public readonly string call_method = call_method;
    public readonly int number = number;
    public readonly Action<int, object?> callback = callback;

    volatile byte[]? message;

    /// <summary>When it was first sent, as a <see cref="Stopwatch"/> timestamp.</summary>
    public long sendTime { get; private set; }

    /// <summary>When it was last sent, in the engine's unscaled seconds.</summary>
    public double lastSendTime { get; private set; }

    /// <summary>The number of the connection for which it was last queued.</summary>
    public int connection { get; private set; }

    public int sendCount { get; private set; }

    /// <summary>The serialized message, for resending it. It is null until the first sending and set after the other fields.</summary>
    public byte[]? sendDatas => message;

    /// <summary>Must run before the message is sent, so that even the fastest reply finds all fields set.</summary>
    public void Sending(byte[] bytes, int connection)
    {
        if (sendCount++ == 0) sendTime = Stopwatch.GetTimestamp();
        lastSendTime = Time.UnscaledNow;
        this.connection = connection;
        message = bytes;
    }
}
