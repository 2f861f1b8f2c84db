using System.Numerics;
using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>Lays the ice along the road that was aimed at.</summary>
public sealed class NFActionMount_99002Skill : RoadCardScript
{
    /// <summary>World y of the middle road's edges.</summary>
    const float UpperEdge = 3.68f, LowerEdge = -.4f;

    protected override void Place(NFActionTree tree, Vector3 aim)
    {
        var road = aim.Y switch { > UpperEdge => RoadType.上路, < LowerEdge => RoadType.下路, _ => RoadType.中路 };
        tree.SetP(CreatePosition, new Vector3(0, RoadY(road), aim.Z));
        tree.SetP("roadPath", (int)road);
    }

    protected override void Created(NFActionTree tree) => HandOver<int>(tree, "roadPath");
}
