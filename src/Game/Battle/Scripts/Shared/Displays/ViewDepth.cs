namespace Keepfall.Game;

/// <summary>Depth as the local player sees it: the camera is mirrored when he doesn't fight on the left.</summary>
static class ViewDepth
{
    /// <summary>The z offset that moves an object this far towards the camera.</summary>
    public static float Towards(float distance) => NFFight.current?.currentTeam is { type: not TeamType.Left } ? distance : -distance;
}
