using System.Collections;
using static Keepfall.Game.GamePara;

namespace Keepfall.Game;

/// <summary>Sends events to the fight server, again after a lost connection, and connects the relay to recordings, replays and catch-ups.</summary>
public sealed partial class NFFightSync
{
    /// <summary>Events in one call of a resend, so that it stays far below the largest message.</summary>
    const int ResendBatch = 100;

    /// <summary>The client reports their end to the server, which a replay would do again.</summary>
    static readonly string[] unrecorded =
    [
        FIGHT_TYPE_TUTORIAL, FIGHT_TYPE_NOVICE_FIRST, FIGHT_TYPE_CASTLE_CORE, FIGHT_TYPE_SIMPLE_PVE, fightTypeCoinChallenge,
        FIGHT_TYPE_BIGMAP_CASTLE, FIGHT_TYPE_BIGMAP_MONSTER, FIGHT_TYPE_DoubleCooperation_PVE, FIGHT_TYPE_UnionWar,
    ];

    /// <summary>This client's events that the server may not have, by rising sync id.</summary>
    readonly List<Hashtable> unconfirmed = [];

    /// <summary>While true, new events are held back, so that they reach the server after the resent ones.</summary>
    [RunTime] public bool isRejoining;

    /// <summary>The sync id of the last event from the other client; 0 before the first.</summary>
    public int LastSeen { get; private set; }

    /// <summary>The sync id of the last event that this client has made for the other; 0 before the first.</summary>
    public int LastSent => unconfirmed is [.., var last] ? (int)last[K_SyncId]! : 0;

    /// <summary>The sender's fight time when it made the event.</summary>
    public static float TimeOf(Hashtable ht) => ht[K_Time] as float? ?? 0;

    /// <summary>Null when the value is no event that this client made.</summary>
    public static int? SyncIdOf(object? value, int sender) =>
        value is Hashtable ht && ht[K_Client_Send] is byte client && client == sender && ht[K_SyncId] is int id && id > 0 && id / IdsOfClient == sender
        && ht[K_Time] is float time and >= 0 && float.IsFinite(time) ? id : null;

    public bool HasReceived(Hashtable ht) => ht[K_SyncId] is int id && hasSyncIds.Contains(id);

    /// <summary>Resends this client's events after the last one that the server has. Returns their number.</summary>
    public int Resend(List<Hashtable> onServer)
    {
        var fight = NFFight.current!;
        var last = onServer.Max(ht => SyncIdOf(ht, fight.clientId)) ?? 0;
        unconfirmed.RemoveAll(ht => (int)ht[K_SyncId]! <= last);
        NoteUnconfirmedHits();
        foreach (var batch in unconfirmed.Chunk(ResendBatch)) VServer.current?.fightServer.Call("ES", fight.roomId, batch.ToArray<object>());
        isRejoining = false;
        lastRecOtherData = QelFixedUpdateManager.time;
        return unconfirmed.Count;
    }

    void SendBatch()
    {
        if (esDatas.Count == 0) return;
        unconfirmed.AddRange(esDatas);
        if (!isRejoining && NFFight.current is { } fight && VServer.current?.fightServer is { closed: false } server)
            server.Call("ES", fight.roomId, esDatas.ToArray<object>());
        esDatas.Clear();
    }

    public static bool IsRecorded(string fightType) => !unrecorded.Contains(fightType);

    void StartRecordingOrPlayback()
    {
        if (ZUserData.instance is not { fightData: { } data } player) return;
        if (player.isQuickly) StartRoutine(NFFightQuickly.StartQuickly());
        if (player.isReplay || player.isWatch)
        {
            if (NFFightSave.current is { } recording) StartRoutine(recording.StartReplay());
        }
        // Tools and tests fight without the launcher, and keep no replays.
        else if (VLaunch.instance is not null && IsRecorded(data.type))
        {
            fightSave = NFFightSave.Create(data, data.type, player.GetMyFightUserId(), player.JbsParameter, player.CurrentJBSBattleType);
        }
    }
}
