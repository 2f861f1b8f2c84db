namespace Keepfall.Game;

/// <summary>Depth as the local player sees it: the camera of the right side looks from behind.</summary>
static class ModelDepth
{
    public static bool SeenFromLeft => NFFight.current?.currentTeam is not { type: not TeamType.Left };

    /// <param name="distance">World units behind the unit; negative is in front of it.</param>
    public static void PlaceBehind(this Transform model, NFUnit unit, float distance) =>
        model.SetPosZ(unit.Transform.Position.Z + (SeenFromLeft ? distance : -distance));
}
