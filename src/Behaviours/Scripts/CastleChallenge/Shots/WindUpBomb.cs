using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The puppet master's bomb: it flies to its place beside him, and its tree then lights it and lets it run at the castle.</summary>
[Needs("目标位置")]
public sealed class WindUpBomb : UnitScript<NFArrow>
{
    const float Speed = 6, Force = 40, Arrival = .2f;

    public SpriteVisual calm = null!, lit = null!;

    protected override void Begin() => Show(isLit: false);

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "Light") Show(isLit: true);
        else if (name == "Run") unit.trans!.SetTargetSpeed(unit.team!.type == TeamType.Left ? Speed : -Speed, 0);
    }

    /// <param name="masterZ">Some fly before him and some behind.</param>
    public void FlyApart(float masterZ)
    {
        unit.Transform.SetPosZ(masterZ + Rng.Range(2, 4) * (Rng.Range(0, 2) == 0 ? 1 : -1));
        unit.dontAutoRotate = true;
        unit.Transform.LocalAngles = default;
        unit.trans!.SetControlForceX(Force);
        unit.trans.SetControlForceY(Force);
        Run(FlyTo(Need<Vector3>("目标位置").XY()));
    }

    IEnumerator FlyTo(Vector2 goal)
    {
        while (true)
        {
            var way = goal - unit.Transform.Position.XY();
            if (way.Length() < Arrival) break;
            var speed = way.Unit() * Speed;
            unit.trans!.SetTargetSpeed(speed.X, speed.Y);
            yield return null;
        }
        unit.trans!.SetTargetSpeed(0, 0);
        unit.SetP("散开完成", true);
    }

    void Show(bool isLit) => (calm.Enabled, lit.Enabled) = (!isLit, isLit);
}
