namespace Keepfall.Commands;

/// <summary>The command line names something that the content doesn't have.</summary>
sealed class UsageException(string message) : Exception(message)
{
    public const int ExitCode = 2;
}
