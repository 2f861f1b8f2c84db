using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// The record of a unit, which outlives the pooled object. Events, targets and trees hold records instead of units. A record can be created before
/// its unit, and then queues the events that arrive for it.
/// </summary>
public partial class NFUnitInfo
{
    /// <summary>Unit classes at which creation and attack events stop bubbling up the creator chain.</summary>
    public static readonly List<string> TARGET_ATTACK = [nameof(NFRole), nameof(NFEnemy), nameof(NFServant)];

    public byte clientId;
    public int id;
    public string? templateId;
    public float createTime = QelFixedUpdateManager.time;

    /// <summary>The class of the unit.</summary>
    public Type? type;

    /// <summary>Null before there is a unit and once it is gone.</summary>
    public NFUnit? unit;

    /// <summary>The record was created ahead of its unit, which hasn't started yet.</summary>
    public bool preCreate;

    /// <summary>Events that arrived before the unit started.</summary>
    public Queue<object?>? esEventQueue;

    /// <summary>Events for the unit are dropped.</summary>
    public bool syncClose;

    /// <summary>The unit has stopped, or is about to.</summary>
    public bool destroyed;

    /// <summary>The other client has been told that the unit is destroyed.</summary>
    public bool sendDestroyed;

    /// <summary>How many hits on the unit the relay has delivered here.</summary>
    public int relayedHits;

    /// <summary>The last health report that this client sent.</summary>
    public HealthReport? reportedHealth;

    /// <summary>The last health report that came from the unit's owner.</summary>
    public HealthReport? heardHealth;

    public bool hidden;
    public NFUnitInfo? creater, createrRole, createrBase;
    public NFUnitHashtable? info;
    public int level, quality;
    public NFTag? tags;
    public TeamType teamType;
    public CreateUnitParam? createUnitParam;
    public UnitPositions posInfos = new();

    Dictionary<string, NFCollecterBase>? _collecters;

    /// <summary>Raised on the nearest hero, monster, servant or "类人" unit in the creator chain of a new unit.</summary>
    public event QelEvent<NFCreateUnitEvent>? OnCreatorCreateUnit;

    /// <summary>Raised when this unit itself creates another.</summary>
    public event QelEvent<NFCreateUnitEvent>? OnCreateUnit;

    /// <summary>Raised on the root creator of a unit that creates another.</summary>
    public event QelEvent<NFCreateUnitEvent>? OnBaseCreateUnit;

    /// <summary>
    /// Attack events, raised in turn on: the nearest hero, monster or servant in the creator chain; the root creator; the attacker; and the
    /// attacker's creators up to the first of these.
    /// </summary>
    public event QelEvent<NFAttackEvent>? OnCreatorAttackUnit, OnBaseAttackUnit, OnAttack, OnChildAttack;

    /// <summary>A buff begins or ends on the unit.</summary>
    public QelEvent<NFAddBuffEvent>? OnAddBuff, OnRemoveBuff;

    public QelEvent<NFUnitInfo>? OnChangeTeamType;

    /// <summary>Raised on the root creator of a unit that destroys another.</summary>
    public event QelEvent<NFDestroyEvent>? OnBaseKill;

    public NFTeam? team => NFFight.current?.GetTeam(teamType);

    /// <summary>The buffs that are on the unit now.</summary>
    public List<NFUnitInfo> nowBuffs { get; } = [];

    /// <summary>The live unit's collecters, or their final values once it is gone.</summary>
    public Dictionary<string, NFCollecterBase>? collecters
    {
        get => unit.IsLive() ? unit.collecters : _collecters;
        set => _collecters = value;
    }

    /// <summary>Puts the unit somewhere in the next step.</summary>
    public Vector3 setPosition
    {
        set
        {
            posInfos.isSetPosition = true;
            posInfos.setPosition = value;
        }
    }

    /// <summary>Turns the unit in the next step.</summary>
    public Vector3 setRight
    {
        set
        {
            posInfos.isSetRight = true;
            posInfos.setRight = value;
        }
    }

    /// <summary>Where the unit is or is about to be.</summary>
    public Vector3 position => posInfos.isSetPosition ? posInfos.setPosition : posInfos.position;

    public Vector3 topPosition => posInfos.topPosition;

    public Vector3 heartPosition => posInfos.heartPosition;

    public Vector3 localPosition => posInfos.localPosition;

    public Vector3 localScale => posInfos.localScale;

    public Vector3 right => posInfos.right;

    public Vector3 localTopPosition => posInfos.localTopPosition;

    public Vector3 attPos => posInfos.attPos;

    /// <summary>The unit's attack point.</summary>
    /// <param name="useSpecial">For a hero: the attack anchor's id, 0 the default point, below 0 the heart.</param>
    public Vector3 GetAtkPos(int useSpecial) => unit.Live() is NFRole role ? role.GetAtkPos(useSpecial) : attPos;

    public Vector3 normalShotPos => posInfos.normalShotPos;

    public Quaternion rotation => posInfos.rotation;

    /// <summary>Registers a record for a unit that is about to be created. It queues the unit's events until then.</summary>
    /// <param name="type">The class of the unit.</param>
    public static NFUnitInfo CreateEmptyInfo(int id, byte clientId, string templateId, Type type, TeamType teamType, int level, NFTag tags, int quality)
    {
        var record = type == typeof(NFArrow) ? new NFArrowInfo() : type == typeof(NFBuff) ? new NFBuffInfo() : new NFUnitInfo();
        record.id = id;
        record.clientId = clientId;
        record.templateId = templateId;
        record.type = type;
        record.teamType = teamType;
        record.level = level;
        record.tags = tags;
        record.quality = quality;
        record.preCreate = true;
        record.esEventQueue = new();
        NFUnit.SetUnit(record);
        return record;
    }

    /// <summary>The records share the one tag set.</summary>
    public static void CreateEmptyInfos(
        IEnumerable<int> ids, byte clientId, string templateId, Type type, TeamType teamType, int level, NFTag tags, int quality)
    {
        foreach (var id in ids) CreateEmptyInfo(id, clientId, templateId, type, teamType, level, tags, quality);
    }

    /// <summary>Whether this client owns the units of <paramref name="clientId"/>: its own, or all while the other client is silent.</summary>
    internal static bool IsMyClient(byte clientId) =>
        NFFight.current is not { } fight || clientId == fight.clientId || NFFightSync.StandsIn;

    public bool IsMyClient() => IsMyClient(clientId);

    /// <summary>Binds the record to a starting unit and replays the queued events.</summary>
    internal virtual void Take(NFUnit unit)
    {
        this.unit = unit;
        clientId = unit.clientId;
        id = unit.id;
        templateId = unit.templateId;
        type = unit.GetType();
        info = unit.info;
        level = unit.unitLevel;
        quality = unit.quality;
        tags = unit.tags;
        posInfos = unit.posInfos;
        createUnitParam = unit.createUnitParam;
        preCreate = false;
        sendDestroyed = false;
        teamType = unit.team?.type ?? teamType;
        creater = unit.creater ?? creater;
        createrRole = unit.createrRole ?? createrRole;
        createrBase = unit.createrBase ?? createrBase;
        RunEsEvent(unit);
    }

    /// <summary>Queues an event while the unit hasn't started or earlier events are waiting; false when it can be applied now.</summary>
    internal bool KeepEarly(object early)
    {
        if (esEventQueue is null || unit is not null && esEventQueue.Count == 0) return false;
        esEventQueue.Enqueue(early);
        return true;
    }

    /// <summary>Replays the queued events in the next frame.</summary>
    public void RunEsEvent(NFUnit unit)
    {
        if (esEventQueue is { Count: > 0 } && NFFight.current is { } fight) unit.Life.RunFrames(fight, RunEsEventTask(unit));
    }

    /// <summary>Bubbles a creation event up the creator chain, to the nearest hero, monster, servant or "类人" unit.</summary>
    public void CreateUnit(NFCreateUnitEvent createUnitEvent)
    {
        for (var record = this; record is not null; record = record.creater)
        {
            createUnitEvent = createUnitEvent.Clone();
            createUnitEvent.baseUnits.Add(record);
            if (record == createUnitEvent.from) record.OnCreateUnit?.Invoke(createUnitEvent);
            if (!record.StopsBubbling && record.tags?.HasTag("类人") != true) continue;
            record.OnCreatorCreateUnit?.Invoke(createUnitEvent);
            return;
        }
    }

    public void BaseCreateUnit(NFCreateUnitEvent createUnitEvent) => createrBase?.OnBaseCreateUnit?.Invoke(createUnitEvent);

    /// <summary>Bubbles an attack event up the creator chain, to the nearest hero, monster or servant.</summary>
    public void AttackTarget(NFAttackEvent attackEvent, bool baseOver = false)
    {
        if (attackEvent.from == this)
        {
            unit.Live()?.RaiseAttack(attackEvent);
            OnAttack?.Invoke(attackEvent);
        }
        else OnChildAttack?.Invoke(attackEvent);
        if (StopsBubbling) OnCreatorAttackUnit?.Invoke(attackEvent);
        else creater?.AttackTarget(attackEvent, true);
        if (!baseOver) createrBase?.OnBaseAttackUnit?.Invoke(attackEvent);
    }

    /// <summary>Called when the unit is destroyed; reports the kill to the destroyer.</summary>
    public virtual void DestroyInit(NFDestroyEvent? destroyEvent)
    {
        if (destroyEvent is { from: { } destroyer }) destroyer.Kill(destroyEvent);
    }

    public void Kill(NFDestroyEvent destroyEvent) => createrBase?.OnBaseKill?.Invoke(destroyEvent);

    public void RemoveTag(string tag)
    {
        if (unit.IsLive()) unit.RemoveTag(tag);
        else tags?.Remove(tag);
    }

    public override string ToString() => $"{templateId} {clientId}-{id}";

    /// <summary>Whether it is of one of the <see cref="TARGET_ATTACK"/> classes.</summary>
    bool StopsBubbling => type is not null && TARGET_ATTACK.Contains(type.Name);

    IEnumerator RunEsEventTask(NFUnit unit)
    {
        yield return null;
        // An event may destroy the unit, and the pool may reuse its object at once.
        while (this.unit == unit && esEventQueue!.TryDequeue(out var early))
        {
            try
            {
                Replay(unit, early);
            }
            catch (Exception e)
            {
                // Keep going: a stuck queue would also block all later events.
                Log.Error($"{early}\r\n{e}");
            }
        }
    }

    void Replay(NFUnit unit, object? early)
    {
        if (early is NFDestroyEvent destroy) unit.MyDestroySync(destroy, ignoreSync: true);
        else if (early is NFHarmEvent harm) (unit as NFHarmableUnit)?.DiffHp(harm, isSync: true);
        else if (early is NFNotificationAddBuffEvent notice) NFA_NotificationAddBuff.AddBuff(notice);
        else if (early is Hashtable action) NFFightSync.StartAction(this, action);
        else Log.Error("未处理的类型:" + early);
    }
}
