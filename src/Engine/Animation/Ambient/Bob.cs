using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Moves up and down, or wherever it is told: boats, balloons, icons that ask to be noticed.</summary>
public sealed class Bob : Rhythm
{
    Vector3 added;

    /// <summary>How far from the middle.</summary>
    public Vector2 By { get; set; } = new(0, 6);

    protected override void Show(float wave)
    {
        var next = (By * wave).WithZ();
        Transform.LocalPosition += next - added;
        added = next;
    }
}
