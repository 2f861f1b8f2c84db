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
    bool showDouble;

    /// <summary>Starts the frame loop, and with it the fight clock and the contact checks.</summary>
    public void MyStart(bool standalone)
    {
        this.standalone = standalone;
        lastRecOtherData = 0;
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
        // PENDING(setup): TryStandaloneEnd, once NFFight.StandaloneEnd and NFRole.hpStar are there.
    }

    void FrameSync_current_OnSyncFrameUpdate(Hashtable frame)
    {
        startCountdown = frameCount = frame.GetVal(FrameSync.FRAMEID, 0);
        if (showDouble || frameCount <= GamePara.energyAddSpeed2Time) return;
        showDouble = true;
        // PENDING(hud): GWDownUiController.ShowDouble(true) on the fight screen's lower controls.
    }

    void OnFrameSyncDestroy(FrameSync fs)
    {
        if (VServer.current is { } hub) hub.manager.proto.OnSyncCallBack -= fs.ReciveSyncFrame;
        fs.OnSendSyncFrame -= SendSyncFrame;
        fs.OnSyncFrameUpdate -= FrameSync_current_OnSyncFrameUpdate;
        fs.OnFrameSyncDestory -= OnFrameSyncDestroy;
    }
}
