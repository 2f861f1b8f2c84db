using System.Numerics;

namespace Keepfall.Game;

/// <summary>Puts the rain of fire over the middle road, from where it reaches all three.</summary>
public sealed class NFActionMount_99001Skill : RoadCardScript
{
    protected override void Place(NFActionTree tree, Vector3 aim) =>
        tree.SetP(CreatePosition, aim.SetY(CastleCoreController.RoadY(CastleCoreController.RoadType.中路)));
}
