using System.Numerics;

namespace Keepfall.Game;

/// <summary>Swings to and fro about the chosen axes, whatever its parents do.</summary>
public sealed class AutoRotate1 : Component
{
    public bool X, Y = true, Z;

    /// <summary>The furthest angle, in degrees.</summary>
    public float speed = 1;

    protected override void OnMotion()
    {
        var angle = speed * MathF.Sin(Time.Now + 100) % 360;
        Transform.WorldAngles = new Vector3(X ? 1 : 0, Y ? 1 : 0, Z ? 1 : 0) * angle;
    }
}
