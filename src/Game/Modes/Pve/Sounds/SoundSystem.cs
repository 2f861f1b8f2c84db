namespace Keepfall.Game;

/// <summary>Plays the monsters' sounds, the more important ones at once.</summary>
public sealed class SoundSystem : TSSystem<SoundComponent>
{
    /// <summary>Whether a sound may take the place of another.</summary>
    public static bool JudgeType(SoundType currentType, SoundType nextType) => currentType switch
    {
        SoundType.Action => nextType == SoundType.Dead,
        SoundType.Dead => false,
        _ => nextType < currentType,
    };

    protected override void Update(SoundComponent sounds)
    {
        foreach (var sound in sounds.soundDatas)
            if (sound.countTime > 0) sound.countTime -= TSWorld.baseUpdateTime;
        if (sounds.nextSound is { } next && (!sounds.isPlaying || JudgeType(sounds.currentSound!.type, next.type))) sounds.PlaySound(next);
        sounds.nextSound = null;
    }
}
