namespace Keepfall.Game;

/// <summary>Plays the game's sounds by their names.</summary>
public static class ZSoundTool
{
    public enum SoundType
    {
        fight,
        ui,
    }

    static readonly Dictionary<string, float> soundLastPlayTime = [];

    static ZSoundTool() => World.OnReset(soundLastPlayTime.Clear);

    /// <summary>Plays a sound once, unless it began a moment ago.</summary>
    public static void PlaySound(string name, SoundType type = SoundType.ui, bool canNull = false)
    {
        if (soundLastPlayTime.TryGetValue(name, out var last) && Time.Now - last < GamePara.soundPlayGap) return;
        var (bundle, folder) = type == SoundType.ui ? ("sounds", "ui") : ("fsounds", "sounds");
        if (Assets.Load<SoundClip>(bundle, folder, name, canNull: true) is { } clip)
        {
            soundLastPlayTime[name] = Time.Now;
            SoundPlayer.Play(clip);
        }
        else if (!canNull) Log.Warning($"找不到声音: {bundle}/{folder}/{name}");
    }
}
