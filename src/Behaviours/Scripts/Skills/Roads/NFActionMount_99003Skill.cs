using System.Numerics;

namespace Keepfall.Game;

/// <summary>Starts the meteor high above the aim, and tells it where to land.</summary>
public sealed class NFActionMount_99003Skill : RoadCardScript
{
    const float DropHeight = 20;

    protected override void Place(NFActionTree tree, Vector3 aim)
    {
        tree.SetP(CreatePosition, aim.SetY(DropHeight));
        tree.SetP("目标位置", aim);
    }

    protected override void Created(NFActionTree tree) => HandOver<Vector3>(tree, "目标位置");
}
