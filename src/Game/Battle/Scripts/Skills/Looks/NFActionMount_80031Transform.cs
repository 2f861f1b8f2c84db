namespace Keepfall.Game;

/// <summary>Keeps a unit at one depth as the local player sees it: the camera is mirrored for the right side.</summary>
public sealed class NFActionMount_80031Transform : UnitScript
{
    /// <summary>World z for a player on the left side.</summary>
    public float offset;

    protected override void Begin() =>
        Transform.Position = Transform.Position.SetZ(NFController.current?.role?.team is { type: not TeamType.Left } ? -offset : offset);
}
