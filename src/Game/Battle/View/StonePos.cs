using System.Numerics;

namespace Keepfall.Game;

/// <summary>Drifts a piece of scenery back and forth between its own place and another.</summary>
public sealed class StonePos : Component
{
    Vector3 startPos;
    float legTime, timer;

    /// <summary>The other end. After each leg it changes places with the start, and the stone follows it wherever it goes.</summary>
    public Transform targetPos = null!;

    protected override void OnStart()
    {
        startPos = Transform.Position;
        legTime = Rng.Range(16f, 20f);
    }

    protected override void OnFrame()
    {
        timer += Time.Delta;
        Transform.Position = VectorMaths.Lerp(startPos, targetPos.Position, timer / legTime);
        if (timer <= legTime) return;
        timer = 0;
        (startPos, targetPos.Position) = (targetPos.Position, startPos);
    }
}
