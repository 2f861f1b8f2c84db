namespace Keepfall.Engine;

/// <summary>What came of a web request. The values count once a routine that yielded it goes on.</summary>
public sealed class WebAnswer : IWait
{
    volatile bool done;

    public bool KeepWaiting => !done;

    /// <summary>The HTTP status; 0 when no answer came.</summary>
    public int Status { get; private set; }

    public string Text { get; private set; } = "";

    /// <summary>Why the request failed, or null.</summary>
    public string? Error { get; private set; }

    internal void Complete(int status, string text, string? error)
    {
        (Status, Text, Error) = (status, text, error);
        done = true;
    }
}
