using System.Numerics;

namespace Keepfall.Game;

/// <summary>A point is on the screen, or within given bounds.</summary>
public sealed class NFCD_PointInsideOfScreen : NFCondition
{
    [NFReads<Vector3>] public string? point;

    /// <summary>Tests against fixed bounds around the world origin instead of the screen.</summary>
    [NFParam] public bool useSoildRect;
    [NFParam] public float maxSoildX, maxSoildY;

    /// <summary>Widens the screen by a margin on each side.</summary>
    [NFParam] public bool useAddRect;
    [NFParam] public float addX, addY;

    public override bool GetResult()
    {
        var place = point.IsNullOrEmpty() ? default : nfActionTree.GetDefP<Vector3>(point, default, noSec: true).XY();
        if (useSoildRect) return MathF.Abs(place.X) < maxSoildX && MathF.Abs(place.Y) < maxSoildY;
        if (NFCamera.current is not { cameraRange: var seen }) return false;
        var margin = useAddRect ? new Vector2(addX, addY) : default;
        return Area.FromCorners(seen.Min - margin, seen.Max + margin).Contains(place);
    }
}
