namespace Keepfall.Game;

/// <summary>Stretches the particles of a link effect to the link's length.</summary>
public sealed class NFActionMount_ParticalLink : Component
{
    public enum OpZhou
    {
        X,
        Y,
        Z,
    }

    public Particles[] ps = [];

    /// <summary>The axis along the link. Particles are flat: Z only has an effect with <see cref="useScale"/>.</summary>
    public OpZhou zhou;

    /// <summary>Scales the particles' objects instead of stretching the particles.</summary>
    public bool useScale;

    public float scaleRate = 2;

    /// <param name="speed">The length grows by at most this much a second; 0 for at once.</param>
    public void SetDistance(float distance, float speed)
    {
        var axis = (int)zhou;
        foreach (var particles in ps)
        {
            if (useScale) Scale(particles, axis, scaleRate * distance);
            else if (zhou != OpZhou.Z)
            {
                var size = particles.Stretch;
                size[axis] = speed == 0 ? distance : MathF.Min(distance, size[axis] + Time.Delta * speed);
                particles.Stretch = size;
            }
        }
    }

    public void SetWidth(float width)
    {
        foreach (var particles in ps) Scale(particles, (int)OpZhou.Y, width);
    }

    protected override void OnDisable() => SetWidth(1);

    static void Scale(Particles particles, int axis, float value)
    {
        var scale = particles.Transform.LocalScale;
        scale[axis] = value;
        particles.Transform.LocalScale = scale;
    }
}
