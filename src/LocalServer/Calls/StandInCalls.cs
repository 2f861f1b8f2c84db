namespace Keepfall.LocalServer;

/// <summary>Empty answers of the right shape for features that the client asks about and the server doesn't have yet.</summary>
static class StandInCalls
{
    [Call(
        "GetUserLunXunLibao",
        StandIn = true)]
    static object[] EmptyList(params object?[] ignored) => [];
}
