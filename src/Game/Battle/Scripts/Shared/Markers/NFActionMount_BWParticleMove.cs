namespace Keepfall.Game;

/// <summary>Marks the flakes of a frost effect. It only carries data.</summary>
public sealed class NFActionMount_BWParticleMove : Component
{
    public Transform[] transforms = [];
    public KeyedCurve? speedCurve, scaleCurve;
}
