namespace Keepfall.Game;

/// <summary>Starts a sound without waiting. <see cref="ResetToStart"/>, which a group calls before playing, plays it too.</summary>
public sealed class VEffectPlaySound : VEffectBase
{
    /// <summary>The sound's name.</summary>
    public string target = "";
    public ZSoundTool.SoundType targetType = ZSoundTool.SoundType.ui;
    public bool isLoop;

    /// <summary>Ends the sound after <see cref="keepTime"/> seconds.</summary>
    public bool isWaitTime;
    public float keepTime;
    public float soundVolume = 1;

    public override ValueTask Play()
    {
        ResetToStart();
        return default;
    }

    public override void ResetToStart() => ZSoundTool.StoryPlaySound(target, targetType, isLoop, isWaitTime, keepTime, this, soundVolume);

    public override string GetName() => $"播放 {target}音频";
}
