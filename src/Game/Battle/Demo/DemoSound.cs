namespace Keepfall.Game;

static class DemoSound
{
    /// <summary>Plays one of the fight's sounds.</summary>
    public static void Play(string name, float volume = 1) => SoundPlayer.Play(Assets.Load<SoundClip>("fsounds", "sounds", name), volume);
}
