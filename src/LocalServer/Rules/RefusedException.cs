namespace Keepfall.LocalServer;

/// <summary>The rules don't allow what a call asks. Nothing changes, and the client shows the message.</summary>
public sealed class RefusedException(string message, int code = RefusedException.General) : Exception(message)
{
    public const int General = 1;

    /// <summary>A <see cref="Limit"/> is exceeded.</summary>
    public const int TooOften = -429;

    public int Code { get; } = code;
}
