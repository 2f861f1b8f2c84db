using System.Numerics;

namespace Keepfall.Game;

/// <summary>Drifts a piece of scenery back and forth between its own place and another.</summary>
public sealed class StonePos : Component
{
    Vector3 startPos, endPos;
    float legTime, timer;

    public Transform targetPos = null!;

    protected override void OnStart()
    {
        startPos = Transform.Position;
        endPos = targetPos.Position;
        legTime = Rng.Range(16f, 20f);
    }

    protected override void OnFrame()
    {
        timer += Time.Delta;
        Transform.Position = VectorMaths.Lerp(startPos, endPos, timer / legTime);
        if (timer <= legTime) return;
        timer = 0;
        (startPos, endPos) = (endPos, startPos);
    }
}
