using System.Collections;

namespace Keepfall.Game;

/// <summary>An effect whose particles fade out before it counts as stopped.</summary>
public sealed class ParticleEffectWait : ParticleEffect
{
    public float waitTime = 1;

    Routine? fade;

    public override void MyStop()
    {
        if (Running) fade = StartRoutine(StopLater());
        else base.MyStop();
    }

    // Switched off, it loses the routine that would end it.
    protected override void OnDisable()
    {
        if (fade is { Running: true }) base.MyStop();
        base.OnDisable();
    }

    IEnumerator StopLater()
    {
        Get<Particles>()?.Stop();
        yield return new WaitSeconds(waitTime);
        base.MyStop();
    }
}
