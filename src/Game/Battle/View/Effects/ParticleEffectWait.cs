using System.Collections;

namespace Keepfall.Game;

/// <summary>An effect whose particles fade out before it counts as stopped.</summary>
public sealed class ParticleEffectWait : ParticleEffect
{
    public float waitTime = 1;

    public override void MyStop()
    {
        if (Running) StartRoutine(StopLater());
        else base.MyStop();
    }

    IEnumerator StopLater()
    {
        Get<Particles>()?.Stop();
        yield return new WaitSeconds(waitTime);
        base.MyStop();
    }
}
