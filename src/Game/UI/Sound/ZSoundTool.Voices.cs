namespace Keepfall.Game;

/// <summary>Hero voice lines, one at a time, and story sounds, which end on a timer or with their owner.</summary>
public static partial class ZSoundTool
{
    static readonly List<Story> stories = [];

    /// <summary>The voice line that is playing; <see cref="nextHero"/> waits for it to fade out.</summary>
    static Voice? hero;
    static (SoundClip Clip, Action? Done)? nextHero;
    static Action? OnSoundEnd;
    static float fadeTime, fadeLeft;

    /// <param name="End">The server time at which it is stopped; null if only its length or its owner ends it.</param>
    readonly record struct Story(Voice Voice, DateTime? End, EngineObject? Owner);

    /// <summary>Plays the line for an occasion, which is a column of the skin table.</summary>
    public static void PlayHeroSound(int skinId, string occasion)
    {
        if (GamePara.GetSkinTemplate(skinId).GetVal<string>(occasion) is { Length: > 0 } line) PlayHeroSound(line, type: SoundType.ui);
    }

    /// <summary>Plays a hero's voice line. One that is playing fades out first, and its callback runs at once.</summary>
    public static void PlayHeroSound(string name, float fadeOutTime = 0, Action? callBack = null, SoundType type = SoundType.fight)
    {
        if (!ZUserData.Hero) return;
        if (GetSound(name, type, debug: false) is not { } clip)
        {
            Log.Warning($"人物音效：{name} 缺失，请放入 content/{(type == SoundType.ui ? "sounds/ui" : "fsounds/sounds")}，名称见表 roleskin");
            return;
        }
        var interrupted = OnSoundEnd;
        OnSoundEnd = callBack;
        nextHero = (clip, callBack);
        SetSoundFadeOut(fadeOutTime);
        interrupted?.Invoke();
    }

    /// <summary>Fades out the current voice line.</summary>
    public static void SetSoundFadeOut(float time) => fadeTime = fadeLeft = Math.Max(time, 1e-3f);

    /// <summary>Plays a sound effect of a story.</summary>
    /// <param name="keepTime">Seconds until it is stopped, if <paramref name="isWaitTime"/> is set.</param>
    /// <param name="parent">The sound is stopped when this object is destroyed.</param>
    public static void StoryPlaySound(string target, SoundType targetType, bool isLoop, bool isWaitTime, float keepTime, EngineObject? parent, float myVolume)
    {
        if (GetSound(target, targetType, debug: false) is not { } clip)
        {
            Log.Error("当前音频不存在 " + target);
            return;
        }
        stories.Add(new(SoundPlayer.Play(clip, myVolume, isLoop), isWaitTime ? GamePara.GetServerTime().AddSeconds(keepTime) : null, parent));
    }

    /// <summary>Ends all sounds of stories.</summary>
    public static void StoryClearSource()
    {
        foreach (var story in stories) story.Voice.Stop();
        stories.Clear();
    }

    static void FadeHero()
    {
        if (fadeLeft <= 0) return;
        fadeLeft -= Time.UnscaledDelta;
        if (fadeLeft > 0 && hero is { Playing: true })
        {
            hero.Volume = ZUserData.HeroValue * fadeLeft / fadeTime;
            return;
        }
        fadeLeft = 0;
        hero?.Stop();
        hero = null;
        if (nextHero is var (clip, done)) Speak(clip, done);
    }

    static void Speak(SoundClip clip, Action? done)
    {
        nextHero = null;
        hero = SoundPlayer.Play(clip, ZUserData.HeroValue);
        hero.Ended += () =>
        {
            // An interrupted line may still end by itself during its fade-out; its callback has run.
            if (nextHero is not null) return;
            OnSoundEnd = null;
            done?.Invoke();
        };
    }

    static void EndStories()
    {
        if (stories.Count == 0) return;
        var now = GamePara.GetServerTime();
        foreach (var story in stories)
            if (story.End <= now || story.Owner is { Destroyed: true }) story.Voice.Stop();
        stories.RemoveAll(static story => !story.Voice.Playing);
    }
}
