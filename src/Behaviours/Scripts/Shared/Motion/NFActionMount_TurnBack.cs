using System.Numerics;

namespace Keepfall.Game;

/// <summary>Turns the unit to its "目标", or towards the enemy's side while "固定目标方向" is true.</summary>
public sealed class NFActionMount_TurnBack : UnitScript
{
    protected override void OnFrame()
    {
        if (!Life.Alive) return;
        if (unit.GetDefP("固定目标方向", false, noSec: true)) Face(unit.team?.type == TeamType.Left);
        else if (Need<NFUnitInfo>("目标")?.unit.Live() is { } target) Face(target.Transform.Position.X >= unit.Transform.Position.X);
    }

    void Face(bool right)
    {
        var direction = right ? Vector3.UnitX : -Vector3.UnitX;
        if (Vector3.Dot(unit.Transform.Right, direction) < .9999f) unit.Transform.Right = direction;
    }
}
