namespace Keepfall.LocalServer;

/// <summary>How a guild takes new members; clients get the number.</summary>
enum Admission
{
    AtOnce,
    Reviewed,
    Closed,
}
