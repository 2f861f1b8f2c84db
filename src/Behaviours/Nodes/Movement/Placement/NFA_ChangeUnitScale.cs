/*
 * Works out one final scale from the present one, the uniform value and the single-axis value,
 * then sets it or starts Blend to reach it. The blend runs on the unit that holds the object, or
 * on the node's own unit when there is none above it.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Scales an object, at once or over a time. The node doesn't wait for the blend.</summary>
public sealed class NFA_ChangeUnitScale : NFInstantSyncAction
{
    public enum Zhou { X轴, Y轴, Z轴 }

    [NFReads<Transform>(Needed = true)] public string? unitTrans;

    /// <summary>For all three axes.</summary>
    [NFReads<float>] public string? changeValue;

    /// <summary>For the axis <see cref="zhou"/>.</summary>
    [NFFormula] public string? singleValue;
    [NFParam] public Zhou zhou;

    /// <summary>Blends over <see cref="changeTime"/> seconds.</summary>
    [NFParam] public bool haveProcess;
    [NFFormula] public string? changeTime;

    protected override void DeclareKeys()
    {
        SetBBKeys<Transform>(unitTrans);
        SetBBKeys<float>(changeValue);
        SetBBKeys<float>(singleValue);
    }

    protected override void Run()
    {
        if (Read<Transform>(unitTrans).Live() is not { } target) return;
        var scale = changeValue.IsNullOrEmpty() ? target.LocalScale : new(Read<float>(changeValue));
        // The enum's order matches the vector's indices. This comes after the uniform value and
        // overrides it on one axis: 2 for all and 3 for Y gives (2, 3, 2).
        scale[(int)zhou] = Evaluate(singleValue, scale[(int)zhou]);
        if (haveProcess && changeTime.IsNullOrEmpty()) Log.Error("持续时间必须填");
        var seconds = haveProcess ? Evaluate(changeTime) : 0;
        // A time of zero or less never reaches Blend, which divides by it.
        if (seconds <= 0) target.LocalScale = scale;
        else if (target.Object.FindAbove<NFUnit>() is { } owner) owner.Life.RunFrames(owner.Runner, Blend(target, scale, seconds));
        else unit.Runner.StartRoutine(Blend(target, scale, seconds));
    }

    static IEnumerator Blend(Transform target, Vector3 to, float seconds)
    {
        var from = target.LocalScale;
        var elapsed = 0f;
        while (elapsed < seconds)
        {
            yield return null;
            elapsed += Time.Delta;
            // Checked in each frame because the object can be destroyed while the blend runs.
            target.Live()?.LocalScale = VectorMaths.Lerp(from, to, elapsed / seconds);
        }
    }
}
