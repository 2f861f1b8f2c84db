using System.Numerics;

namespace Keepfall.Game;

/// <summary>The shadow of a monster: it stays on the road, and shrinks as the monster rises.</summary>
public sealed class RoadShadow : Component
{
    /// <summary>World height of the road.</summary>
    const float Road = -4.9f;

    /// <summary>The height at which it has half its size.</summary>
    const float HalfHeight = 8;

    Vector3 size;

    protected override void OnWake() => size = Transform.LocalScale;

    protected override void OnLateFrame()
    {
        var monster = Transform.Parent!.Position;
        Transform.Position = monster.SetY(Road);
        Transform.LocalScale = size * (HalfHeight / (HalfHeight + MathF.Max(0, monster.Y - Road)));
    }
}
