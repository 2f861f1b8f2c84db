using System.Numerics;

namespace Keepfall.Game;

/// <summary>Pulses a sign over an enemy when its trees announce a heavy blow. Place it where the sign goes.</summary>
[Needs(Warning)]
public sealed class PVEEnemyWarningShow : CanvasDisplay
{
    public const string Warning = "警告";

    /// <summary>Seconds that it pulses, and how often.</summary>
    const float Duration = 5, Pulses = 10;

    /// <summary>How far the first pulse goes, as shares of its size. The last ones are hardly seen.</summary>
    const float Wide = .6f, High = 1;

    public Template tempImage = null!;

    float left;

    protected override void Begin()
    {
        CreateElement<Image>(tempImage);
        left = 0;
        Follow();
        EachStep(Follow);
    }

    void Follow()
    {
        if (Element is null || NFCamera.current?.canvas is not { } canvas) return;
        if (Need<bool>(Warning))
        {
            unit.SetP(Warning, false);
            left = Duration;
        }
        left -= QelFixedUpdateManager.deltaTime;
        Element.Transform.Position = TrasformTool.WorldPostionToCanvas(Transform.Position, canvas);
        var swing = left / Duration * MathF.Sin(left / Duration * Pulses * MathF.Tau);
        Element.Transform.LocalScale = left > 0 ? new Vector3(1 + Wide * swing, 1 - High * swing, 1) : Vector3.Zero;
    }
}
