namespace Keepfall.Game;

/// <summary>An effect of the particles below it. It is over when none of them plays any more.</summary>
public class ParticleEffect : FightEffect
{
    List<Particles> particleSystems = [];

    /// <summary>A stop lets the particles fly on instead of ending the effect at once.</summary>
    public bool useStop;

    public override void MyStart()
    {
        effectActive = true;
        foreach (var particles in particleSystems) particles.PlayAlone();
    }

    public override void MyStop()
    {
        if (!effectActive) return;
        effectActive = false;
        if (!useStop) End();
        else
            foreach (var particles in particleSystems) particles.Stop();
    }

    protected override void OnWake() => particleSystems = Object.FindAllBelow<Particles>(inactiveToo: true);

    protected override void OnFrame()
    {
        if (!effectActive || particleSystems.Exists(static particles => particles.Playing)) return;
        effectActive = false;
        End();
    }
}
