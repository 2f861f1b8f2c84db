using System.Text;

namespace Keepfall.Engine;

/// <summary>What came of a web request. The values count once a routine that yielded it goes on.</summary>
public sealed class WebAnswer : IWait
{
    volatile bool done;

    public bool KeepWaiting => !done;

    /// <summary>The HTTP status; 0 when no answer came.</summary>
    public int Status { get; private set; }

    public byte[] Bytes { get; private set; } = [];

    public string Text => field ??= Encoding.UTF8.GetString(Bytes);

    /// <summary>Why the request failed, or null.</summary>
    public string? Error { get; private set; }

    internal void Complete(int status, byte[] bytes, string? error)
    {
        (Status, Bytes, Error) = (status, bytes, error);
        done = true;
    }
}
