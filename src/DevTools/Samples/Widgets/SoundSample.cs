namespace Keepfall.Game;

/// <summary>Opens the studio's page of sounds, with something to hear.</summary>
public sealed class SoundSample : Component
{
    public SoundPanel panel = null!;

    protected override void OnStart()
    {
        ZSoundTool.PlayMusic("home");
        panel.Load();
    }

    protected override void OnDestroy() => ZSoundTool.StopMusic();
}
