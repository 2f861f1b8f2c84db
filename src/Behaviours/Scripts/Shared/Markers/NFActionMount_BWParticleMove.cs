namespace Keepfall.Game;

/// <summary>A marker on the flakes of a frost effect. It carries data but has no behaviour.</summary>
public sealed class NFActionMount_BWParticleMove : Component
{
    public Transform[] transforms = [];
    public KeyedCurve? speedCurve, scaleCurve;
}
