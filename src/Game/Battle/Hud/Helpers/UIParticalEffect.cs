namespace Keepfall.Game;

/// <summary>The emitters of an interface effect, played and stopped together.</summary>
public sealed class UIParticalEffect : Component
{
    /// <summary>Frames before it checks whether the emitters have finished.</summary>
    const int StartFrames = 2;

    List<Particles> _particleSystems = [];
    int _index;

    /// <summary>Destroys its object when the last emitter has finished.</summary>
    public bool autoDestroy;

    public List<Particles> particleSystems => _particleSystems.Count > 0 ? _particleSystems : _particleSystems = Object.FindAllBelow<Particles>();

    public void Play()
    {
        foreach (var emitter in particleSystems) emitter.Live()?.Play();
    }

    public void Stop()
    {
        foreach (var emitter in particleSystems) emitter.Live()?.Stop(clear: true);
    }

    protected override void OnFrame()
    {
        if (_index++ >= StartFrames && autoDestroy && !particleSystems.Exists(static emitter => emitter.Live() is { Playing: true })) Object.Destroy();
    }
}
