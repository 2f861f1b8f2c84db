using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Oscillates the object's position: boats, balloons, attention icons.</summary>
public sealed class Bob : Rhythm
{
    Vector3 added;

    /// <summary>Amplitude, in local units.</summary>
    public Vector2 By { get; set; } = new(0, 6);

    protected override void Show(float wave)
    {
        var next = (By * wave).WithZ();
        Transform.LocalPosition += next - added;
        added = next;
    }
}
