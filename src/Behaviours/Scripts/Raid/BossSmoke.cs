namespace Keepfall.Game;

/// <summary>Smoke that breaks out of the altar from time to time.</summary>
public sealed class BossSmoke : Component
{
    public Particles particle = null!;

    /// <summary>Seconds until the first puff, and from one to the next.</summary>
    public float next = 4.53f, duration = 11.43f;

    float time;

    protected override void OnFrame()
    {
        time += Time.Delta;
        if (time < next) return;
        particle.Play();
        next += duration;
    }
}
