using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lets the player steer the dragon up and down while his hero rides it. It can't be hurt.</summary>
public sealed class NFActionMount_45090Move : StageEnemyScript
{
    /// <summary>How far it may be pushed sideways, and the share of the rest that it comes back in a step.</summary>
    const float Play = 1, Return = .1f;

    const float Force = 999;

    /// <summary>World units that it moves for each order.</summary>
    const float Stride = .2f;

    /// <summary>The height between which it flies.</summary>
    const float Lowest = -3.5f, Highest = 2;

    float restartX;

    protected override void Begin()
    {
        unit.lockHP = true;
        Act(AwaitRider());
    }

    protected override void End() => NFController.current?.OnMyRoleFly -= MyRoleFly;

    IEnumerator AwaitRider()
    {
        while (!Need<bool>(StageValues.Riding)) yield return null;
        GameWidget.instance?.ShowFlyCtrl(true, onlyLifts: true);
        motion!.SetControlForceY(Force);
        motion.SetControlForceX(Force);
        restartX = Place.X;
        NFController.current?.OnMyRoleFly += MyRoleFly;
        EachStep(ResetX);
    }

    void ResetX()
    {
        if (MathF.Abs(Place.X - restartX) > Play) Place = Place.SetX(float.Lerp(Place.X, restartX, Return));
    }

    void MyRoleFly(Vector2 vec)
    {
        Place = Place.SetY(Math.Clamp(Place.Y + vec.Y * Stride, Lowest, Highest));
        motion!.SetTargetSpeed(0, 0);
    }
}
