namespace Keepfall.Engine;

/// <summary>
/// Base of small endless movements that need no code. They come on top of where the object is: layouts, tweens and parents move it all the same.
/// </summary>
public abstract class Rhythm : Component
{
    /// <summary>How long once there and back takes.</summary>
    public float Seconds { get; set; } = 3;

    /// <summary>The share of the way it is ahead (0 to 1), so that neighbours don't move alike; without one each object has its own.</summary>
    public float? Phase { get; set; }

    /// <summary>From -1 to 1 and back, evenly round.</summary>
    protected float Wave
    {
        get
        {
            var ahead = Phase ?? Id * .382f;
            return MathF.Sin((float)((Time.ExactNow / Seconds + ahead) % 1) * MathF.Tau);
        }
    }

    /// <summary>Replaces what was last added to the object; 0 takes it away.</summary>
    protected abstract void Show(float wave);

    protected override void OnMotion() => Show(Wave);

    protected override void OnDisable() => Show(0);
}
