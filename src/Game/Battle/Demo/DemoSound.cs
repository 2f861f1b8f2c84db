namespace Keepfall.Game;

static class DemoSound
{
    /// <summary>The same sound twice at once is only louder.</summary>
    const float Gap = .08f;

    static readonly Dictionary<string, float> last = [];

    /// <summary>Plays one of the fight's sounds.</summary>
    public static void Play(string name, float volume = 1)
    {
        if (MathF.Abs(Time.UnscaledNow - last.GetValueOrDefault(name, -1)) < Gap) return;
        last[name] = Time.UnscaledNow;
        SoundPlayer.Play(Assets.Load<SoundClip>("fsounds", "sounds", name), volume);
    }
}
