using System.Numerics;

namespace Keepfall.Game;

/// <summary>The rocket cart. At "Init" it turns the tree's "发射角度" into the direction "偏移向量", which points up for either side.</summary>
public sealed class NFActionMount_31020Range : UnitScript<NFRangeItem>
{
    /// <summary>Turned to the launch angle.</summary>
    public Transform? tubes;

    protected override void Begin() => tubes?.LocalAngles = default;

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "Init" || !Life.Alive) return;
        var angle = Need<float>(tree, "发射角度");
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        tree.SetP("偏移向量", new Vector3(unit.team?.type == TeamType.Left ? cos : -cos, sin, 0));
        tubes?.LocalAngles = new(0, 0, angle);
    }
}
