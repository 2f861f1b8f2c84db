using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Pulses the object's scale.</summary>
public sealed class Breathe : Rhythm
{
    Vector3 added = Vector3.One;

    /// <summary>Amplitude, as a share of the width and height.</summary>
    public Vector2 By { get; set; } = new(.02f, .03f);

    protected override void Show(float wave)
    {
        var next = new Vector3(1 + By.X * wave, 1 + By.Y * wave, 1);
        Transform.LocalScale *= next / added;
        added = next;
    }
}
