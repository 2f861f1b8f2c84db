namespace Keepfall.Game;

/// <summary>Activates or deactivates a particle effect and sets whether it loops.</summary>
public sealed class VEffectParticle : VEffectBase
{
    static readonly List<Particles> Found = [];

    public SceneObject ParticleSystem = null!;
    public bool isLoop;
    public bool isActive;

    /// <summary>If the effect is inactive, only its root emitter is set, and always to loop.</summary>
    public override ValueTask Play()
    {
        var effect = Need(ParticleSystem);
        effect.Get<Particles>()?.Loop = true;
        Found.Clear();
        effect.CollectBelow(Found);
        foreach (var particles in Found) particles.Loop = isLoop;
        effect.SetActiveWithCheck(isActive);
        return Tween.Wait(0).Over();
    }

    public override string GetName() => "特效控制";
}
