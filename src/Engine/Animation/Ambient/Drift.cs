using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Moves at a constant speed and wraps around: clouds, leaves, distant birds.</summary>
public sealed class Drift : Component
{
    /// <summary>Units a second.</summary>
    public Vector2 Speed { get; set; } = new(8, 0);

    /// <summary>Half the size of the wrap area around the parent's origin; 0 disables wrapping on that axis.</summary>
    public Vector2 Reach { get; set; } = new(1000, 0);

    protected override void OnMotion()
    {
        var place = Transform.LocalPosition + (Speed * Time.Delta).WithZ();
        Transform.LocalPosition = new(Around(place.X, Reach.X), Around(place.Y, Reach.Y), place.Z);

        static float Around(float at, float reach) =>
            reach <= 0 ? at : at > reach ? at - 2 * reach : at < -reach ? at + 2 * reach : at;
    }
}
