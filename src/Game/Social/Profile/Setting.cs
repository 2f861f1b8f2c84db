namespace Keepfall.Game;

/// <summary>The settings: how loud the game is, and the way to the privacy settings.</summary>
public sealed class Setting : OnceDialog
{
    public SoundPanel soundPanel = null!;

    protected override void OnStart()
    {
        soundPanel.Load();
        FadeIn();
    }
}
