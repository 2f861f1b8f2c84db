/*
 * Holds a Bezier path that each reset rebuilds from bezierData.
 */
namespace Keepfall.Game;

/// <summary>A Bezier path.</summary>
public sealed class NFCL_BezierData : CustomValue<MyBezierLineStruct?>
{
    [NFParam] public MyBezierLineStruct? bezierData;

    /// <summary>
    /// Points are cloned so that moving those of the current path leaves the configured ones as
    /// they were.
    /// </summary>
    protected override MyBezierLineStruct? Initial =>
        bezierData is null ? null : new(bezierData.scale, bezierData.points.Select(static point => point.Clone()));
}
