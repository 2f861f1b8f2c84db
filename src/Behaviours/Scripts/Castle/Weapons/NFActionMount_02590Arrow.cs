using System.Collections;

namespace Keepfall.Game;

/// <summary>A rocket, whose speed follows a curve at the start of its flight.</summary>
[Needs("speedrate")]
public sealed class NFActionMount_02590Arrow : UnitScript<NFArrow>
{
    /// <summary>What is added to the speed, as a share of it. The curve runs from 0 to 1 within <see cref="maxTime"/> seconds.</summary>
    public KeyedCurve speedCurve = null!;

    public float maxTime = 2;

    protected override void Begin() => Run(Accelerate());

    IEnumerator Accelerate()
    {
        var usual = Need<float>("speedrate", noSec: true);
        // Unlike the row, a collecter takes a new number each step without allocating.
        unit.CreateOrSetP<NFCL_CustomFloat, float>("speedrate", usual, canSecondData: true);
        for (var time = 0f; time < maxTime; time += QelFixedUpdateManager.deltaTime)
        {
            unit.SetP("speedrate", (speedCurve.At(time / maxTime) + 1) * usual);
            yield return null;
        }
        unit.SetP("speedrate", usual);
    }
}
