using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Relays the events of a fight between the two clients. New events are sent as one batch after each step. A client applies its own events like the
/// other's, one frame after it created them.
/// </summary>
public sealed partial class NFFightSync : QelSingleton<NFFightSync>
{
    // Keys of an event's subject and payload. All are boxed once, because the keys of a Hashtable are objects.
    static readonly object K_UnitId = (byte)1, K_ClientId = (byte)3, K_EventType = (byte)10, K_TreeIndex = (byte)11, K_ActionId = (byte)13;
    public static readonly object K_Data = (byte)14;
    /// <summary>For how many seconds a destroyed unit had been there at its owner.</summary>
    static readonly object K_Age = (byte)15;
    // Keys that every event has: sync id, sender and fight time.
    static readonly object K_SyncId = (byte)16, K_Client_Send = (byte)18, K_Time = (byte)200;

    const byte EVENT_TYPE_ACTION = 1, EVENT_TYPE_HARM = 3, EVENT_TYPE_DESTROY = 4, EVENT_TYPE_ADDBUFF = 9, EVENT_TYPE_DESTROY2 = 12;

    /// <summary>Seconds of silence from the other client after which this one takes over all units.</summary>
    const float OTHER_OUTLINE = 10;

    const int IdsOfClient = 100000000;

    static float lastRecOtherData;

    /// <summary>Seconds since the fight began on both clients. Each applied frame sets it to its number.</summary>
    public float startCountdown;

    readonly List<Hashtable> esDatas = [], made = [], due = [];
    readonly HashSet<int> hasSyncIds = [];
    int actionSyncIds;

    /// <summary>The recording of this fight, if it is recorded.</summary>
    [RunTime] public NFFightSave? fightSave;

    /// <summary>The other client has timed out. Never true while this client is the one that is cut off, or both would own all units.</summary>
    public static bool OtherIsSilent =>
        QelFixedUpdateManager.time - lastRecOtherData > OTHER_OUTLINE && current is not ({ isRejoining: true } or { IsEnding: true });

    /// <summary>This client decides for the other one's units too. Who watches a fight of one client never hears another, and decides nothing.</summary>
    public static bool StandsIn => OtherIsSilent && ZUserData.instance is not ({ isWatch: true } or { isReplay: true });

    /// <summary>True while watching, replaying or catching up; no events are created then.</summary>
    static bool OnlyLooksOn => ZUserData.instance is { isWatch: true } or { isReplay: true } or { isQuickly: true };

    /// <summary>No other client takes part.</summary>
    bool IsAlone => standalone || ZUserData.instance is { isAllEnemyIsAI: true };

    /// <summary>Stops the relay, saves the recording, and clears what the fight's units and trees keep in static tables.</summary>
    public void MyStop()
    {
        isStarted = false;
        StopFrames();
        fightSave?.EndFight();
        fightSave = null;
        updateNFTransformHS.Clear();
        startCountdown = 0;
        NFUnit.ClearDic();
        NFAction.CurrentNFAction = null;
        NFExpressionItem.ClearDic();
        NFLogicalExpreItem.ClearDic();
    }

    /// <summary>Sends the packet that starts a node on both clients.</summary>
    public void AddActionSync(Hashtable data, NFActionSync action)
    {
        if (action.unit.GetInfo() is { syncClose: true }) return;
        SendData(new()
        {
            [K_EventType] = EVENT_TYPE_ACTION,
            [K_UnitId] = action.unit.id,
            [K_ClientId] = action.unit.clientId,
            [K_TreeIndex] = action.tree.Index,
            [K_ActionId] = action.id,
            [K_Data] = data,
        });
    }

    /// <summary>Destroys a unit on both clients, once.</summary>
    public void AddDestroySync(NFDestroyEvent? msg) => SendDestroy(msg, EVENT_TYPE_DESTROY);

    /// <summary>As <see cref="AddDestroySync"/>, but a projectile skips the destroy handshake.</summary>
    public void AddDestorySync2(NFDestroyEvent? msg)
    {
        if (!IsForLater(msg)) SendDestroy(msg, EVENT_TYPE_DESTROY2);
    }

    /// <summary>Applies a hit on both clients.</summary>
    public void AddHarmSync(NFHarmEvent harm)
    {
        if (harm.target is { syncClose: false } target && IsNewHit(harm, target))
            SendData(new() { [K_EventType] = EVENT_TYPE_HARM, [K_Data] = NFSerialized.Serialize(harm) });
    }

    void SendDestroy(NFDestroyEvent? msg, byte eventType)
    {
        if (msg?.target is not { syncClose: false, sendDestroyed: false } target || NFFight.current is not { } fight || OnlyLooksOn) return;
        target.sendDestroyed = true;
        msg.clientid = fight.clientId;
        SendData(new()
        {
            [K_EventType] = eventType, [K_Data] = NFSerialized.Serialize(msg), [K_Age] = QelFixedUpdateManager.time - target.createTime,
        });
    }

    /// <summary>Puts a buff on a unit on both clients.</summary>
    public void AddNotificationAddBuff(NFNotificationAddBuffEvent e)
    {
        if (e.addToUnit is { syncClose: false }) SendData(new() { [K_EventType] = EVENT_TYPE_ADDBUFF, [K_Data] = NFSerialized.Serialize(e) });
    }

    /// <summary>Applies an event or a batch of them.</summary>
    public void ReciveEvent(object? batch)
    {
        if (NFFight.current is not { fightEnd: false } fight) return;
        if (batch is Hashtable single) Receive(single, fight);
        else if (batch is object?[] or List<Hashtable>) foreach (var ht in ((IEnumerable)batch).OfType<Hashtable>()) Receive(ht, fight);
        else Log.Error("ReciveEvent Error Type:" + batch);
    }

    protected override void OnWake()
    {
        base.OnWake();
        lastRecOtherData = 0;
        QelFixedUpdateManager.OnMyLaterUpdate += MyLateUpdate;
    }

    protected override void OnStart()
    {
        if (VServer.current is { } hub) hub.manager.proto.OnEventSyncCallBack += ReciveEvent;
    }

    protected override void OnFrame()
    {
        using var _ = Rng.From(QelFixedUpdateManager.current?.chance);
        foreach (var ht in due) ReciveEvent(ht);
        due.Clear();
    }

    protected override void OnLateFrame()
    {
        due.AddRange(made);
        made.Clear();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        QelFixedUpdateManager.OnMyLaterUpdate -= MyLateUpdate;
        if (VServer.current is { } hub) hub.manager.proto.OnEventSyncCallBack -= ReciveEvent;
    }

    void SendData(Hashtable ht)
    {
        if (NFFight.current is not { } fight || OnlyLooksOn || !MaySend(ht)) return;
        quietSteps = 0;
        ht[K_SyncId] = ++actionSyncIds + fight.clientId * IdsOfClient;
        ht[K_Client_Send] = fight.clientId;
        if (!ht.ContainsKey(K_ClientId)) ht[K_ClientId] = fight.clientId;
        ht[K_Time] = QelFixedUpdateManager.time;
        made.Add(fight.fightType == GamePara.FIGHT_TYPE_Test ? Repacked(ht) : ht);
        if (!IsAlone || fight.fightType == GamePara.FIGHT_TYPE_ARENA_WAR) esDatas.Add(ht);
    }

    void MyLateUpdate()
    {
        SendOverdue();
        TransSync();
        HealthSync();
        StepToEnd();
        SendBatch();
        ApplyWaiting();
        KeepSettled();
    }

    void Receive(Hashtable ht, NFFight fight)
    {
        var isOwn = ht.GetVal<byte>(K_Client_Send) == fight.clientId;
        if (!isOwn)
        {
            if (OtherIsSilent) heardAgain = QelFixedUpdateManager.time;
            lastRecOtherData = QelFixedUpdateManager.time;
        }
        if (ht[K_SyncId] is not int syncId) return;
        if (!hasSyncIds.Add(syncId))
        {
            if (!isOwn && !OnlyLooksOn) Log.Warning("拦截重复消息:" + syncId);
            return;
        }
        // After a restart, new ids continue after those of the earlier run.
        if (isOwn) actionSyncIds = Math.Max(actionSyncIds, syncId % IdsOfClient);
        else LastSeen = syncId;
        fightSave?.SaveData(ht);
        ApplyOrKeep(ht);
    }

    bool Apply(Hashtable ht, int waited) => ht.GetVal<byte>(K_EventType) switch
    {
        EVENT_TYPE_ACTION => Action(ht, waited),
        EVENT_TYPE_TRANSFORM => Move(ht),
        EVENT_TYPE_HARM => Harm(ht),
        EVENT_TYPE_HEALTH => Health(ht),
        EVENT_TYPE_DESTROY or EVENT_TYPE_DESTROY2 => Destroy(ht),
        EVENT_TYPE_CASTSKILL => Cast(ht),
        EVENT_TYPE_STORAGE => Charge(ht),
        EVENT_TYPE_SKILLDATA => SkillUse(ht),
        EVENT_TYPE_FISSION => Fission(ht),
        EVENT_TYPE_ADDBUFF => AddBuff(ht),
        EVENT_TYPE_STARTSHOWOVER => EndShow(ht),
        EVENT_TYPE_EXPRESSION => Emote(ht),
        EVENT_TYPE_CEASE or EVENT_TYPE_LAST => NoteEnd(ht),
        var type => throw new InvalidDataException($"未定义的事件类型:{type}"),
    };

    static bool Destroy(Hashtable ht)
    {
        var msg = NFSerialized.UnSerialize<NFDestroyEvent>(ht[K_Data]);
        var target = Needed(msg.target);
        msg.times = ht.GetVal<float>(K_Time);
        msg.age = ht[K_Age] as float?;
        msg.destry2 = ht.GetVal<byte>(K_EventType) == EVENT_TYPE_DESTROY2;
        if (!target.KeepEarly(msg)) target.unit.Live()?.MyDestroySync(msg, ignoreSync: true);
        return true;
    }

    bool Harm(Hashtable ht)
    {
        var harm = NFSerialized.UnSerialize<NFHarmEvent>(ht[K_Data]);
        var target = Needed(harm.target);
        target.relayedHits++;
        if (WasDecidedHere(ht, harm, target)) return true;
        // A hit isn't held up, but its shot may still wait for a tree that has to catch up. The hero behind it stands in.
        harm.from ??= HeroBehind(ht, target) ?? target.team?.FirstOtherRole?.GetInfo() ?? target;
        if (!target.KeepEarly(harm)) (target.unit.Live() as NFHarmableUnit)?.DiffHp(harm, isSync: true);
        AdoptHealth(target);
        return true;
    }

    /// <summary>Of two allies, the one whose client made the attacker.</summary>
    static NFUnitInfo? HeroBehind(Hashtable hit, NFUnitInfo target) =>
        ((object?[])hit[K_Data]!)[NFHarmEvent.FromIndex] is object?[] and [byte owner, int]
            ? NFFight.current!.allRoles.Find(hero => hero.clientId == owner && hero.team != target.team)?.GetInfo()
            : null;

    static bool AddBuff(Hashtable ht)
    {
        var notice = NFSerialized.UnSerialize<NFNotificationAddBuffEvent>(ht[K_Data]);
        var target = Needed(notice.addToUnit);
        if (!target.syncClose && !target.KeepEarly(notice)) NFA_NotificationAddBuff.AddBuff(notice);
        return true;
    }
}
