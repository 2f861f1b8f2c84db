namespace Keepfall.Driving;

/// <summary>The game didn't do what its driver asked for or expected. The command prints the message and ends with 1.</summary>
sealed class StepFailedException(string message) : Exception(message);
