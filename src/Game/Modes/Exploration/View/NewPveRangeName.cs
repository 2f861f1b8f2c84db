using System.Numerics;

namespace Keepfall.Game;

/// <summary>The names of the regions, for the map seen from afar.</summary>
public sealed class NewPveRangeName : Component
{
    public NewPveRangeNameItem template = null!;

    /// <param name="minScale">The smallest zoom, at which the names have the template's size.</param>
    public void Load(PveMap map, float minScale)
    {
        foreach (var (name, god) in Object.Fill(template, map.gods))
        {
            name.Object.Rect.AnchoredPosition = map.GetAnchoredPos((god.rangeMin + god.rangeMax) / 2, god.rangeMax - god.rangeMin);
            name.Transform.LocalScale = new Vector3(1 / minScale);
            name.Load(god.rangeName);
        }
    }
}
