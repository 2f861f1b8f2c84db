using System.Collections;

namespace Keepfall.Game;

/// <summary>The recording of a fight, and its player: for a replay, and for watching, where the events arrive as they happen.</summary>
public sealed partial class NFFightSave
{
    /// <summary>The recording that is being played.</summary>
    public static NFFightSave? current;

    /// <summary>The fight that the player watches is over.</summary>
    public static bool watchEnd;

    /// <summary>How the watched or replayed fight ended, as in <see cref="IsWin"/>.</summary>
    public static int fightResult;

    /// <summary>How fast a replay runs: 1 or 2.</summary>
    public static float speed = 1;

    /// <summary>Recorded fight events, waiting to be applied or written.</summary>
    public readonly Queue<Hashtable> saveDatas = [];

    public FightDataStruct fightData = new();
    public string matchType = "";

    /// <summary>The user whose side is shown.</summary>
    public int myUserId;

    public float JbsParameter;
    public JBSBattleType JBSBattleType;

    /// <summary>For the shown user: 0 lost, 1 won, 2 a draw.</summary>
    int IsWin => fightData.otherData.GetVal("isWin", 0);

    public static NFFightSave Create(FightDataStruct fightData, string matchType, int userId, float jbsParameter, JBSBattleType jBSBattleType) =>
        new() { fightData = fightData, matchType = matchType, myUserId = userId, JbsParameter = jbsParameter, JBSBattleType = jBSBattleType };

    /// <summary>Plays a replay file. When it can't be played, the player is told and the result is false.</summary>
    public static bool Replay(string path)
    {
        try
        {
            current = GetFromFile(path);
        }
        catch (Exception e)
        {
            Log.Warning($"The replay {path} can't be read: {e.Message}");
            ZUITool.instance?.ShowMessage("战斗日志已损坏,无法播放");
            return false;
        }
        if (current is null || !NFFightSync.IsRecorded(current.matchType))
        {
            ZUITool.instance?.ShowMessage("战斗日志已过期,无法播放");
            return false;
        }
        var player = ZUserData.instance!;
        player.isWatch = false;
        // The server repeats a verdict, which must not end the replay of its fight.
        player.roomId = 0;
        player.watchUserId = current.myUserId;
        player.CurrentJBSBattleType = current.JBSBattleType;
        player.JbsParameter = current.JbsParameter;
        fightResult = current.IsWin;
        NFFightQuickly.SetSaveDatas(null);
        return player.isReplay = LoadingConfig.StartFight(current.fightData);
    }

    public void SaveData(Hashtable ht) => saveDatas.Enqueue(ht);

    /// <summary>Replaces the waiting events after a watcher's lost connection.</summary>
    public void Resume(IEnumerable<Hashtable> missed)
    {
        saveDatas.Clear();
        foreach (var ht in missed) SaveData(ht);
    }

    /// <summary>Hands each event to the relay when the fight time reaches it, counts the frames, and ends the fight after the last.</summary>
    public IEnumerator StartReplay()
    {
        Log.Info("StartReplay=================================");
        speed = 1;
        var player = ZUserData.instance!;
        do yield return null;
        while (player.isQuickly);

        var (relay, clock, fight) = (NFFightSync.current!, QelFixedUpdateManager.current!, NFFight.current!);
        var frame = NFFightQuickly.standaloneFrameCount;
        var nextFrame = QelFixedUpdateManager.time;
        var waitsForFirst = player.isWatch && saveDatas.Count == 0;
        if (waitsForFirst) ZUITool.instance?.ShowStatusMask("等待战斗数据...");
        while (!fight.fightEnd)
        {
            for (; QelFixedUpdateManager.time >= nextFrame; nextFrame++) relay.ApplyFrame(frame++);
            var isLive = player.isWatch && !watchEnd;
            if (waitsForFirst && (saveDatas.Count > 0 || !isLive))
            {
                waitsForFirst = false;
                ZUITool.instance?.HiddenStatusMask();
            }
            while (saveDatas.TryPeek(out var next) && NFFightSync.TimeOf(next) <= QelFixedUpdateManager.time) relay.ReciveEvent(saveDatas.Dequeue());
            if (saveDatas.Count == 0 && !isLive) break;
            // A watcher's clock must not run ahead of the events.
            clock.newGuiderTimeScale = saveDatas.Count == 0 ? 0 : speed;
            yield return null;
        }
        clock.newGuiderTimeScale = 1;
        // A unit that the last events destroyed may still be waiting for its trees.
        var end = QelFixedUpdateManager.time + NFUnit.LongestPartCatchUp;
        while (QelFixedUpdateManager.time <= end && !fight.fightEnd) yield return null;
        Log.Info($"EndReplay============= time:{QelFixedUpdateManager.time}, standaloneFrameCount:{frame}");
        while (GameWidget.instance is null) yield return null;
        fight.MyStop(new() { [NFFight.RoomIdKey] = fight.roomId, ["isWin"] = fightResult });
    }
}
