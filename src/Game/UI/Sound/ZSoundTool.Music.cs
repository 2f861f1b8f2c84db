/*
 * Remembers the wanted tune apart from the voice that plays it, so a tune requested while music is
 * off starts when Init next runs with music on.
 */
namespace Keepfall.Game;

/// <summary>The music: one looping tune at a time.</summary>
public static partial class ZSoundTool
{
    static SoundClip? tune;
    static Voice? music;

    public static void PlayMusic(string name, SoundType type = SoundType.ui) => PlayMusic(GetSound(name, type, debug: true));

    public static void PlayMusic(SoundClip? clip)
    {
        // Asking again for the playing tune doesn't restart it; a null clip silences the music.
        if (clip == tune && music is { Playing: true }) return;
        StopMusic();
        tune = clip;
        StartMusic();
    }

    /// <summary>
    /// Keeps tune, so a later Init with music on starts it again.
    /// </summary>
    public static void StopMusic()
    {
        music?.Stop();
        music = null;
    }

    /// <summary>Applies the player's sound settings to the current music, voice and clicks.</summary>
    public static void Init()
    {
        SoundPlayer.ClickVolume = ZUserData.Sound ? ZUserData.SoundValue : 0;
        if (!ZUserData.Music) StopMusic();
        else if (music is { Playing: true }) music.Volume = ZUserData.MusicValue;
        else StartMusic();
        hero?.Volume = ZUserData.HeroValue;
    }

    static void StartMusic()
    {
        if (tune is not null && ZUserData.Music) music = SoundPlayer.Play(tune, ZUserData.MusicValue, loop: true);
    }
}
