namespace Keepfall.Game;

/// <summary>
/// A self-running UI effect. When enabled it plays particles and a sound, optionally at intervals, and despawns after <see cref="fxDuration"/>. Uses
/// real time.
/// </summary>
public sealed class VUIFx : Component
{
    public enum FreeType
    {
        Nothing,
        Destory,
        Disable,
    }

    /// <summary>Seconds until it ends; 0 or less: never.</summary>
    public float fxDuration = 1;

    /// <summary>Seconds between plays, plus a random 0 to <see cref="fxLoopDurationRange"/>; 0 or less plays once.</summary>
    public float fxLoopDuration = -1;
    public float fxLoopDurationRange;

    /// <summary>Seconds until the first play; less than 0 never plays.</summary>
    public float fxPlayDelay;

    public FreeType freeType = FreeType.Destory;

    public Particles? particleFxTemplate;
    public SoundClip[] soundFxClips = [];

    /// <summary>Copied under this object once, at start.</summary>
    public SceneObject[] fixedFxTemplates = [];

    Particles? particle;
    SoundSource? player;
    double destroyTimer, loopTimer;

    /// <summary>Index of the sound to play; -1 picks at random.</summary>
    [RunTime]
    public int soundFxIndex
    {
        get;
        set => field = Math.Clamp(value, -1, soundFxClips.Length - 1);
    } = -1;

    public void Despawn()
    {
        if (freeType == FreeType.Destory) Object.Destroy();
        else if (freeType == FreeType.Disable) Object.Active = false;
    }

    public void PlayParticle() => particle.Live()?.Play();

    public void PlaySound()
    {
        if (soundFxClips.Length == 0 || player.Live() is not { } source) return;
        var clip = soundFxClips[soundFxIndex >= 0 ? soundFxIndex : Rng.Range(0, soundFxClips.Length)];
        if (!source.Loop)
        {
            source.PlayOnce(clip);
            return;
        }
        source.Clip = clip;
        source.Play();
    }

    protected override void OnEnable()
    {
        soundFxIndex = -1;
        destroyTimer = fxDuration;
        loopTimer = fxPlayDelay;
    }

    protected override void OnStart()
    {
        if (soundFxClips.Length > 0) player = Get<SoundSource>();
        if (particleFxTemplate is not null)
        {
            particle = particleFxTemplate.Copy(Object);
            particle.Object.Layer = Object.Layer;
            // Turn off auto-play: this component starts them.
            particle.Stop(clear: true);
            foreach (var part in particle.Object.FindAllBelow<Particles>(inactiveToo: true)) part.PlayOnEnable = false;
        }
        foreach (var template in fixedFxTemplates) template.Copy(Object);
    }

    protected override void OnFrame()
    {
        if (fxDuration > 0 && (destroyTimer -= Time.UnscaledDelta) < 0)
        {
            Despawn();
            return;
        }
        if (loopTimer < 0 || (loopTimer -= Time.UnscaledDelta) >= 0) return;
        loopTimer = fxLoopDuration > 0 ? fxLoopDuration + Rng.Range(0, fxLoopDurationRange) : -1;
        PlayParticle();
        PlaySound();
    }
}
