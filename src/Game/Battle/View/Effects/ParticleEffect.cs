using System.Numerics;

namespace Keepfall.Game;

/// <summary>Plays all particles and sprite effects below it, and ends when none of them plays any more.</summary>
public class ParticleEffect : FightEffect
{
    public enum StopBehavior
    {
        StopEmittingAndClear,
        StopEmitting,
    }

    readonly List<(Transform Child, Vector3 Scale)> childRangeDic = [];
    List<Particles> particleSystems = [];
    List<SpriteEffect> effects = [];

    /// <summary>From the start to the end event; after a stop with <see cref="useStop"/>, until the last particle is gone.</summary>
    bool started;

    /// <summary>A stop only stops the particles instead of ending the effect at once.</summary>
    public bool useStop;

    public StopBehavior particleSystemStopBehavior;

    public override void MyStart()
    {
        base.MyStart();
        started = true;
        foreach (var particles in particleSystems)
        {
            // Left on a pooled unit, the effect must not play again when that unit comes back.
            particles.PlayOnEnable = false;
            particles.PlayAlone();
        }
        foreach (var effect in effects)
            if (effect.autoPlayer) effect.MyStart();
    }

    public override void MyStop()
    {
        if (!effectActive) return;
        base.MyStop();
        if (!useStop || !Running)
        {
            Finish();
            return;
        }
        foreach (var particles in particleSystems) particles.Stop(clear: particleSystemStopBehavior == StopBehavior.StopEmittingAndClear);
        foreach (var effect in effects) effect.MyStop();
    }

    /// <summary>Scales the direct children, relative to the template.</summary>
    public void SetRange(float range)
    {
        foreach (var (child, scale) in childRangeDic) child.LocalScale = scale * range;
    }

    protected override void OnWake()
    {
        foreach (var child in Object.Children) childRangeDic.Add((child.Transform, child.Transform.LocalScale));
        particleSystems = Object.FindAllSwitchedOn<Particles>();
        effects = Object.FindAllSwitchedOn<SpriteEffect>();
    }

    protected override void OnFrame()
    {
        if (started && !particleSystems.Exists(static particles => particles.Playing) && !effects.Exists(static effect => effect.isPlaying)) Finish();
    }

    // A stopped effect has nothing left to show when its object comes back.
    protected override void OnDisable()
    {
        if (started && !effectActive) Finish();
    }

    void Finish()
    {
        started = false;
        End();
    }
}
