using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Counts the fight's seconds. The fight server, or a standalone fight itself, sends a frame each second. This class queues the frames, applies them
/// at a steady pace, and reconnects when they stop coming.
/// </summary>
public sealed class FrameSync : QelSingleton<FrameSync>
{
    /// <summary>The key of a frame's number.</summary>
    public const byte FRAMEID = 0;

    /// <summary>Seconds without a frame after which the connection counts as lost.</summary>
    const int SYNC_TIMEOUT = 5;

    /// <summary>Fixed steps per applied frame.</summary>
    const int frameRate = 3;

    readonly Queue<Hashtable> syncFrames = [];
    QelRoutine? stepTask;
    QelRequest? reconnect;
    bool blnStart;
    int frameCount = 1;

    /// <summary>Unscaled times of the last received frame and of the last per-frame update.</summary>
    double lastRec, last;

    /// <summary>Loop seconds that haven't raised <see cref="OnSendSyncFrame"/> yet.</summary>
    double nowRate;

    /// <summary>Loop seconds per second of unscaled time; 0 stops them.</summary>
    public float newGuiderTimeScale = 1;

    public event QelEvent<Hashtable>? OnSyncFrameUpdate;

    /// <summary>Raised once per loop second.</summary>
    public event QelEvent? OnSendSyncFrame;

    public event QelEvent<FrameSync>? OnFrameSyncDestory;

    /// <summary>True once the first frame has arrived.</summary>
    public bool beginRec { get; private set; }

    public int syncFramesCount => syncFrames.Count;

    public void MyStart()
    {
        blnStart = true;
        beginRec = false;
        last = lastRec = Time.ExactUnscaled;
        frameCount = 1;
        syncFrames.Clear();
        stepTask ??= this.StartQelTask(StepTask());
        NFPhysic2D.current?.MyStart();
        QelFixedUpdateManager.current!.MyStart();
        OnFrame();
    }

    public void MyStop()
    {
        blnStart = false;
        syncFrames.Clear();
        NFPhysic2D.current?.MyStop();
    }

    public void ReciveSyncFrame(Hashtable frame)
    {
        if (!blnStart) return;
        syncFrames.Enqueue(frame);
        lastRec = Time.ExactUnscaled;
        beginRec = true;
    }

    protected override void OnStart() => QelFixedUpdateManager.deltaTime = QelFixedUpdateManager.StepLength;

    protected override void OnFrame()
    {
        var now = Time.ExactUnscaled;
        if (ZUserData.instance is { isReplay: true } or { isWatch: true } or { isQuickly: true })
        {
            // Time spent catching up is not made up for with a burst of loop seconds afterwards.
            last = lastRec = now;
            return;
        }
        if (reconnect is { KeepWaiting: true }) return;
        if (reconnect is not null)
        {
            reconnect = null;
            lastRec = now;
        }
        if (!blnStart) return;

        if (beginRec && now - lastRec > SYNC_TIMEOUT && NFFightSync.current is { standalone: false } && ZUserData.instance is not { isAllEnemyIsAI: true }
            // A connection that was given up has asked the player to log in again.
            && VServer.current is { fightServer: { closed: false } server })
        {
            Log.Info("超时，判定客户端掉线，执行断线重连逻辑");
            reconnect = server.ReConnect();
            lastRec = now;
        }
        // The connection is watched after the last death too: the report of it and the last events must still get through.
        if (!StillFighting()) return;
        nowRate += (now - last) * newGuiderTimeScale;
        last = now;
        for (; nowRate >= 1 - 1e-6; nowRate--) OnSendSyncFrame?.Invoke();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        OnFrameSyncDestory?.Invoke(this);
    }

    /// <summary>On the world map the fight goes on while the player's own hero lives, whoever else has fallen.</summary>
    static bool StillFighting() => NFFight.current is { } fight && (!fight.isTeamRoleAllDead
        || fight.fightType is GamePara.FIGHT_TYPE_BIGMAP_CASTLE or GamePara.FIGHT_TYPE_BIGMAP_MONSTER && NFController.current?.role.Live() is { Active: true });

    IEnumerator StepTask()
    {
        while (true)
        {
            yield return null;
            if (!blnStart) continue;
            frameCount = (frameCount + 1) % frameRate;
            if (frameCount != 1 || !syncFrames.TryDequeue(out var frame)) continue;
            try
            {
                OnSyncFrameUpdate?.Invoke(frame);
            }
            catch (Exception e)
            {
                Log.Error(this, e);
            }
        }
    }
}
