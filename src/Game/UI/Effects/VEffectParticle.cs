namespace Keepfall.Game;

/// <summary>Switches a particle effect on or off and says whether it goes on and on.</summary>
public sealed class VEffectParticle : VEffectBase
{
    static readonly List<Particles> Found = [];

    public SceneObject ParticleSystem = null!;
    public bool isLoop;
    public bool isActive;

    /// <summary>Of an effect that is switched off only its own particles are set, and they go on and on.</summary>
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
