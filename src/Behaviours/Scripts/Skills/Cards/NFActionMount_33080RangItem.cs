/*
 * Stretches the picture once per Begin, from a sliver to at least 6 long, in a frame routine that
 * then ends.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The parasol's gust. Its picture takes the unit's "Width" and shoots out to its length.</summary>
[Needs("Width")]
public sealed class NFActionMount_33080RangItem : UnitScript<NFRangeItem>
{
    const float StartLength = .1f, LeastLength = 6, Growth = 100;

    public Transform CurrentTrans = null!;

    protected override void Begin() => RunFrames(Stretch());

    IEnumerator Stretch()
    {
        CurrentTrans.LocalScale = CurrentTrans.LocalScale.SetX(StartLength);
        yield return null;
        var length = StartLength;
        while (length < LeastLength)
        {
            // At 100 a second this takes about .06 seconds, and the last step may overshoot 6.
            length += Growth * QelFixedUpdateManager.deltaTime;
            // "Width" is read anew at each step, and values below 1 count as 1.
            CurrentTrans.LocalScale = new(length, MathF.Max(Need<float>("Width"), 1), 1);
            yield return null;
        }
    }
}
