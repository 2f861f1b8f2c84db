namespace Keepfall.Game;

/// <summary>The login scene: it replaces all screens by the login screen.</summary>
public sealed class LoginUIManager : Component
{
    public SoundClip? music;

    protected override void OnStart()
    {
        ZUITool.instance?.UnLoadAllUi(includeOpen: true);
        ZUITool.instance?.OpenWidget<LoginWidget>();
        ZSoundTool.PlayMusic(music);
    }
}
