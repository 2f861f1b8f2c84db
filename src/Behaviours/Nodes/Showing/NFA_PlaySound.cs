namespace Keepfall.Game;

public sealed class NFA_PlaySound : NFInstantAction
{
    [NFParam] public ZSoundTool.SoundType SoundType = ZSoundTool.SoundType.fight;

    /// <summary>One name, or several separated by commas, of which one is picked at random.</summary>
    [NFParam(NFIDType.Sound)] public string? soundName;

    protected override void Run(object? arg) => ZSoundTool.PlaySound(soundName, SoundType);
}
