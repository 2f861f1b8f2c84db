using System.Collections;

namespace Keepfall.Game;

/// <summary>Decides what the player sees when the main scene starts.</summary>
public sealed class MainUIManager : Component
{
    /// <summary>Run once in place of opening the home screen.</summary>
    [OfPlayer] public static Action? openWidget;

    /// <summary>Run once after the scene has opened its screen.</summary>
    [OfPlayer] public static Action? complateAction;

    /// <summary>Logs a player in where the scene opens without a login, as in the studio.</summary>
    public static Action? enterPlayer;

    protected override void OnWake()
    {
        if (ZUserData.instance?.userInfo is null) enterPlayer?.Invoke();
    }

    protected override void OnStart()
    {
        if (ZUITool.instance is not { } ui) return;
        if (!RunOnce(ref openWidget)) ui.SkipWidget(SystemType.主界面);
        LoadMap.NCWidth = CastleRules.StandardColumns;
        LoadMap.NCHeight = 30;
        VServer.current?.fightServer?.Close();
        RunOnce(ref complateAction);
        StartRoutine(PlayMusic());
    }

    protected override void OnDestroy()
    {
        MarqueeDialog.Stop();
        if (ZUITool.instance is not { } ui) return;
        ui.UnLoadAllUi(includeOpen: true);
        ui.ClearSCanvas();
    }

    static bool RunOnce(ref Action? stored)
    {
        var action = stored;
        stored = null;
        action?.Invoke();
        return action is not null;
    }

    static IEnumerator PlayMusic()
    {
        while (MoviePlayer.current?.IsPlaying() == true) yield return null;
        ZSoundTool.PlayMusic(ZSoundTool.S_main2);
    }
}
