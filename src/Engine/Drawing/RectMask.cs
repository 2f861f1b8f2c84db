using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Masks by the object's rectangle. Touches outside it don't reach what is masked.</summary>
public sealed class RectMask : Mask
{
    internal override void AddPieces(List<Vector2> corners)
    {
        var area = Object.Rect.Area;
        corners.AddRange(area.Min, new(area.X, area.Max.Y), area.Max, new(area.Max.X, area.Y));
    }
}
