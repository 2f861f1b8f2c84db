namespace Keepfall.LocalServer;

/// <summary>A saved record can't be read, or its class can't go on from what it says.</summary>
sealed class UnusableRecordException(int owner, string kind, Exception reason) : Exception($"{kind} {owner}: {reason.Message}", reason)
{
    public int Owner => owner;

    public string Kind => kind;
}
