namespace Keepfall.Engine;

/// <summary>Base of looping idle motions. They are additive, so layouts, tweens and parents can move the object too.</summary>
public abstract class Rhythm : Component
{
    /// <summary>Period of one full cycle.</summary>
    public float Seconds { get; set; } = 3;

    /// <summary>Phase offset, 0 to 1. If null it comes from the component's id, so that neighbours don't move in sync.</summary>
    public float? Phase { get; set; }

    /// <summary>A sine wave from -1 to 1.</summary>
    protected float Wave
    {
        get
        {
            var ahead = Phase ?? Id * .382f;
            return MathF.Sin((float)((Time.ExactNow / Seconds + ahead) % 1) * MathF.Tau);
        }
    }

    /// <summary>Replaces the offset applied last time; 0 removes it.</summary>
    protected abstract void Show(float wave);

    protected override void OnMotion() => Show(Wave);

    protected override void OnDisable() => Show(0);
}
