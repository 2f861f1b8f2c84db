namespace Keepfall.Game;

/// <summary>Replaces all screens by the login screen when the login scene starts.</summary>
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
