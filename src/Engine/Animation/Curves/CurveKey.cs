namespace Keepfall.Engine;

/// <summary>
/// A key of a <see cref="KeyedCurve"/>. Tangents are slopes per second; weights are handle lengths as a share of the segment, a third by default.
/// </summary>
/// <param name="WeightedMode">Flags that make the weights count: 1 the one before the key, 2 the one after it.</param>
public readonly record struct CurveKey(
    float Time, float Value, float InTangent = 0, float OutTangent = 0,
    float InWeight = CurveKey.PlainWeight, float OutWeight = CurveKey.PlainWeight, int WeightedMode = 0)
{
    public const float PlainWeight = 1 / 3f;

    internal float WeightBefore => (WeightedMode & 1) != 0 ? InWeight : PlainWeight;

    internal float WeightAfter => (WeightedMode & 2) != 0 ? OutWeight : PlainWeight;
}
