using System.Numerics;

namespace Keepfall.Game;

/// <summary>Multiplies the size and speed of the particles below it by the scale that its object has when first shown.</summary>
public sealed class ScaleParticles : Component
{
    readonly List<(Particles Particles, NumberRange Size, NumberRange Speed, Vector3 Scale)> initialSizes = [];

    /// <summary>Also scales the particles' objects.</summary>
    public bool setScale;

    /// <summary>Takes the factor from the object's height scale, and only when that has changed.</summary>
    public bool autoSize;

    public float ScaleSize = 1;

    /// <summary>Applies <see cref="ScaleSize"/> to the values of the template.</summary>
    public void Update2()
    {
        if (autoSize)
        {
            if (MathF.Abs(ScaleSize - Transform.WorldScale.Y) < .001f) return;
            ScaleSize = Transform.WorldScale.Y;
        }
        foreach (var (particles, size, speed, scale) in initialSizes)
        {
            particles.Size = Scaled(size);
            particles.Speed = Scaled(speed);
            if (setScale) particles.Transform.LocalScale = scale * ScaleSize;
        }
    }

    protected override void OnStart()
    {
        ScaleSize = Transform.WorldScale.Z;
        foreach (var particles in Object.FindAllBelow<Particles>())
            if (particles.Enabled) initialSizes.Add((particles, particles.Size, particles.Speed, particles.Transform.LocalScale));
        Update2();
    }

    NumberRange Scaled(NumberRange range) => new(range.At(0) * ScaleSize, range.At(1) * ScaleSize);
}
