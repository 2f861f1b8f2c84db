using System.Collections;

namespace Keepfall.Game;

/// <summary>The relay's side of the frame loop: it makes the frames when no server does, and turns applied frames into elapsed seconds.</summary>
public sealed partial class NFFightSync
{
    /// <summary>The fight runs without a fight server.</summary>
    [RunTime] public bool standalone;

    /// <summary>The number of the last applied frame.</summary>
    [RunTime] public int frameCount;

    int standaloneFrameCount;
    bool showDouble, isStarted;

    /// <summary>Starts the frame loop, and with it the fight clock and the contact checks.</summary>
    public void MyStart(bool standalone)
    {
        if (isStarted) Log.Error("NFFightSync重复启动");
        isStarted = true;
        this.standalone = standalone;
        lastRecOtherData = 0;
        StartRecordingOrPlayback();
        if (FrameSync.current is not { } loop) return;
        OnFrameSyncDestroy(loop);
        if (!standalone && VServer.current is { } hub) hub.manager.proto.OnSyncCallBack += loop.ReciveSyncFrame;
        loop.OnSendSyncFrame += SendSyncFrame;
        loop.OnSyncFrameUpdate += FrameSync_current_OnSyncFrameUpdate;
        loop.OnFrameSyncDestory += OnFrameSyncDestroy;
        loop.MyStart();
    }

    void StopFrames()
    {
        if (FrameSync.current is not { } loop) return;
        loop.MyStop();
        OnFrameSyncDestroy(loop);
    }

    void SendSyncFrame()
    {
        if (QelFixedUpdateManager.current is not { newGuiderTimeScale: not 0 }) return;
        var number = standaloneFrameCount++;
        var makesFrames = standalone || ZUserData.instance is { isAllEnemyIsAI: true } && NFFight.current is { isTeamRoleAllDead: false };
        if (makesFrames) FrameSync.current?.ReciveSyncFrame(new() { [FrameSync.FRAMEID] = number });
        if (standalone) TryStandaloneEnd(standaloneFrameCount);
    }

    /// <summary>When the time is up, the hero who has lost fewer stars wins.</summary>
    static void TryStandaloneEnd(int seconds)
    {
        const int Lost = 0, Won = 1, Draw = 2;
        if (NFFight.current is not { } fight) return;
        if (fight.fightType is GamePara.FIGHT_TYPE_SIMPLE_PVE or GamePara.FIGHT_TYPE_CASTLE_CORE or GamePara.FIGHT_TYPE_Test or GamePara.FIGHT_TYPE_TUTORIAL
            or GamePara.FIGHT_TYPE_NOVICE_FIRST) return;
        if (seconds < GamePara.gameConfig.GetVal("normalFightTime", 0) || NFController.current?.role.Live() is not { } own) return;
        // A ball game that lasts so long is tied, whatever the heroes' health.
        var lead = fight.fightType == GamePara.FIGHT_TYPE_DEADBALL ? 0 : ((own.team?.other?.roles.First?.Value as NFRole)?.hpStar ?? NFRole.Stars) - own.hpStar;
        // On the world map only a draw ends by time.
        if (lead == 0 || !fight.IsBigMap) fight.StandaloneEnd(lead > 0 ? Won : lead < 0 ? Lost : Draw);
    }

    /// <summary>Lets everybody act at once, instead of after the first seconds.</summary>
    public void SkipCountdown()
    {
        const int Begun = 4;
        standaloneFrameCount = Math.Max(standaloneFrameCount, Begun);
        ApplyFrame(standaloneFrameCount);
    }

    /// <summary>Applies a frame that a replay or a catch-up has counted itself.</summary>
    public void ApplyFrame(int number) => FrameSync_current_OnSyncFrameUpdate(new() { [FrameSync.FRAMEID] = number });

    void FrameSync_current_OnSyncFrameUpdate(Hashtable frame)
    {
        startCountdown = frameCount = frame.GetVal(FrameSync.FRAMEID, 0);
        if (showDouble || NFFight.IsPve || frameCount <= GamePara.energyAddSpeed2Time) return;
        showDouble = true;
        GameWidget.instance?.downUIController.ShowDouble(true);
    }

    void OnFrameSyncDestroy(FrameSync fs)
    {
        if (VServer.current is { } hub) hub.manager.proto.OnSyncCallBack -= fs.ReciveSyncFrame;
        fs.OnSendSyncFrame -= SendSyncFrame;
        fs.OnSyncFrameUpdate -= FrameSync_current_OnSyncFrameUpdate;
        fs.OnFrameSyncDestory -= OnFrameSyncDestroy;
    }
}
