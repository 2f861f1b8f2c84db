namespace Keepfall.Game;

/// <summary>Depth as the local player sees it.</summary>
public static class ViewDepth
{
    /// <summary>The local player fights on the right, so the camera looks from behind and he is seen on the left.</summary>
    public static bool Mirrored => NFFight.current?.currentTeam is { type: not TeamType.Left };

    /// <summary>The z offset that moves an object this far towards the camera.</summary>
    public static float Towards(float distance) => Mirrored ? distance : -distance;
}
