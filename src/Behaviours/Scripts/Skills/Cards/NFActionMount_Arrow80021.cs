using System.Numerics;

namespace Keepfall.Game;

/// <summary>On any notice, gives an arrow of a volley an arc as high as its "下标" says, and a speed rate with which all land together.</summary>
[Needs("gravity", "speedrate")]
public sealed class NFActionMount_Arrow80021 : UnitScript<NFArrow>
{
    /// <summary>The peak between the first two arcs, and from one to the next.</summary>
    const float MiddlePeak = 8, PeakStep = 2;

    protected override void Notice(string name, NFActionTree tree)
    {
        if (!Life.Alive) return;
        var velocity = Arc(MiddlePeak + PeakStep * (Need<int>(tree, "下标") - .5f));
        // No arc exists when both ends lie above its peak at the same height.
        if (!float.IsFinite(velocity.X)) return;
        unit.trans?.SetSpeed(velocity.X, velocity.Y);
        var ratio = Arc(MiddlePeak).X / velocity.X;
        if (float.IsFinite(ratio)) unit.SetP("speedrate", ratio * Need<float>("speedrate", noSec: true));
    }

    Vector2 Arc(float peak) => MathTool.ParabolicInitialVelocityWithHeight(Transform.Position.XY(), unit.targetPos.XY(), Need<float>("gravity"), peak);
}
