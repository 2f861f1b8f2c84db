namespace Keepfall.LocalServer;

/// <summary>The server can't or won't do what a call asks; the client shows the message.</summary>
public sealed class RefusedException(int code, string message) : Exception(message)
{
    public int Code { get; } = code;
}
