using System.Numerics;

namespace Keepfall.Game;

/// <summary>The catapult's boulder: at "获取集合" it plans a path that climbs, crosses high up and comes down on the target.</summary>
public sealed class NFActionMount_02130Arrow : UnitScript<NFArrow>
{
    const float Height = 9;

    public static List<Vector3> Path(Vector3 start, Vector3 target)
    {
        var middle = (start.X + target.X) / 2;
        var rise = (Height - start.Y) * .8f;
        return
        [
            start.AddY(rise), start.SetY(Height), new(float.Lerp(start.X, middle, .2f), Height, 0), new(middle, Height, 0),
            new(float.Lerp(target.X, middle, .2f), Height, 0), target.SetY(Height), target.AddY(rise),
        ];
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "获取集合") tree.SetP("点集合", Path(Need<Vector3>(tree, "获取自身位置"), Need<Vector3>(tree, "目标点坐标")));
    }
}
