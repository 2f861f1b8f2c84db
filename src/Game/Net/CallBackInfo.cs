using System.Diagnostics;

namespace Keepfall.Game;

/// <summary>A call that waits for its reply.</summary>
public sealed class CallBackInfo(string id, string call_method, int number, Action<int, object?> callback)
{
    /// <summary>The callback id: the name under which the reply comes.</summary>
    public readonly string method = id;
    public readonly string call_method = call_method;
    public readonly int number = number;
    public readonly Action<int, object?> callback = callback;

    volatile byte[]? message;

    /// <summary>When it was first sent, by the platform's time stamps.</summary>
    public long sendTime { get; private set; }

    /// <summary>When it was last sent, in the engine's unscaled seconds.</summary>
    public double lastSendTime { get; private set; }

    /// <summary>The connection it was last sent on, counted from the first.</summary>
    public int connection { get; private set; }

    public int sendCount { get; private set; }

    /// <summary>The message, kept for sending it again; null until it was sent. Once it is there, so is everything else.</summary>
    public byte[]? sendDatas => message;

    /// <summary>The call goes out now. Noted before it does, so that the fastest reply finds everything in place.</summary>
    public void Sending(byte[] bytes, int connection)
    {
        if (sendCount++ == 0) sendTime = Stopwatch.GetTimestamp();
        lastSendTime = Time.UnscaledNow;
        this.connection = connection;
        message = bytes;
    }
}
