using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Grows and shrinks a little: what lives, and what wants to be touched.</summary>
public sealed class Breathe : Rhythm
{
    Vector3 added = Vector3.One;

    /// <summary>The share that it gains and loses in width and height.</summary>
    public Vector2 By { get; set; } = new(.02f, .03f);

    protected override void Show(float wave)
    {
        var next = new Vector3(1 + By.X * wave, 1 + By.Y * wave, 1);
        Transform.LocalScale *= next / added;
        added = next;
    }
}
