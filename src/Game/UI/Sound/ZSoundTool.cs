namespace Keepfall.Game;

/// <summary>Plays sounds by name. A missing sound is skipped.</summary>
public static partial class ZSoundTool
{
    public enum SoundType
    {
        fight,
        ui,
    }

    /// <summary>The game time at which each name last started.</summary>
    static readonly Dictionary<string, float> soundLastPlayTime = [];

    static ZSoundTool()
    {
        World.Every(Phase.Motion, FadeHero);
        World.Every(Phase.Motion, EndStories);
    }

    /// <summary>Finds a clip by name. Of several names joined by commas, one is picked at random.</summary>
    /// <param name="debug">Logs a missing clip.</param>
    public static SoundClip? GetSound(string? name, SoundType type, bool debug)
    {
        if (name.IsNullOrEmpty()) return null;
        if (name.Split(',') is { Length: > 1 } names) name = names[Rng.Range(0, names.Length)];
        var (own, other) = (("sounds", "ui"), ("fsounds", "sounds"));
        if (type == SoundType.fight) (own, other) = (other, own);
        var clip = Assets.Load<SoundClip>(own.Item1, own.Item2, name, canNull: true) ?? Assets.Load<SoundClip>(other.Item1, other.Item2, name, canNull: true);
        if (clip is null && debug) Log.Warning($"找不到声音: {own.Item1}/{own.Item2}/{name}");
        return clip;
    }

    /// <summary>Preloads a fight's sounds for every skin in use, so that none loads during the fight.</summary>
    public static MyLoadAsync Load(NFAssetInfoGroup group)
    {
        var sounds = group.all[NFAssetType.Sounds];
        foreach (var sound in sounds.Values)
            foreach (var skinSuffix in sound.skinSuffixes)
                if (GetSound(sound.id + skinSuffix, SoundType.fight, debug: false) is null) GetSound(sound.id, SoundType.fight, debug: false);
        return new() { msg = $"正在准备爆竹({sounds.Count}/{sounds.Count})", progress = 1, isDone = true };
    }

    /// <summary>Plays a sound once, unless the same name started within <see cref="GamePara.soundPlayGap"/>.</summary>
    public static void PlaySound(string? name, SoundType type = SoundType.ui, bool canNull = false)
    {
        if (name is null || !ZUserData.Sound) return;
        if (soundLastPlayTime.TryGetValue(name, out var last) && Time.Now - last < GamePara.soundPlayGap) return;
        if (GetSound(name, type, debug: !canNull) is not { } clip) return;
        soundLastPlayTime[name] = Time.Now;
        SoundPlayer.Play(clip, ZUserData.SoundValue, varied: type == SoundType.fight);
    }

    public static void PlayUISound(UISoundType type) => PlaySound(GamePara.uiSoundNames?.GetValueOrDefault(type));

    public static void PlayCountDownSound(int count) => PlaySound(count.ToString());

    /// <summary>Loops a fight sound until it is stopped. It is silent if sound is off or the clip is missing.</summary>
    public static Voice CreateSoundLoopFight(string name) =>
        ZUserData.Sound && GetSound(name, SoundType.fight, debug: false) is { } clip
            ? SoundPlayer.Play(clip, ZUserData.SoundValue, loop: true)
            : Voice.Silent();

    public static void StopSoundLoopFight(Voice? source) => source?.Stop();
}
