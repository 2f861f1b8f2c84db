using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The drill in flight. For a second it is 1.5 times as fast, in the next it slows down to its usual speed, and it grows meanwhile.</summary>
[Needs("speedrate")]
public sealed class NFActionMount_02580Arrow : UnitScript<NFArrow>
{
    const float BurstTime = 2, Peak = 1.5f, FinalSize = 1.3f;

    /// <summary>The model.</summary>
    public Transform rotateTrans = null!;

    Vector3 restScale;

    protected override void Wake() => restScale = rotateTrans.LocalScale;

    protected override void Begin() => Run(Burst());

    IEnumerator Burst()
    {
        var usual = Need<float>("speedrate", noSec: true);
        // Unlike the row, a collecter takes a new number each step without allocating.
        unit.CreateOrSetP<NFCL_CustomFloat, float>("speedrate", usual, canSecondData: true);
        for (var left = BurstTime; left > 0; left -= QelFixedUpdateManager.deltaTime)
        {
            unit.SetP("speedrate", usual * float.Lerp(1, Peak, MathF.Min(left, 1)));
            rotateTrans.LocalScale = restScale * float.Lerp(FinalSize, 1, left / BurstTime);
            yield return null;
        }
        unit.SetP("speedrate", usual);
    }
}
