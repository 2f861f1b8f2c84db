namespace Keepfall.Game;

/// <summary>Plays the game's sounds by their names.</summary>
public static class ZSoundTool
{
    public enum SoundType
    {
        fight,
        ui,
    }

    /// <summary>Plays a sound once, over all others.</summary>
    public static void PlaySound(string name, SoundType type)
    {
        var (bundle, folder) = type == SoundType.ui ? ("sounds", "ui") : ("fsounds", "sounds");
        if (Assets.Find(bundle, folder, name) is SoundClip clip) SoundPlayer.Play(clip);
    }
}
