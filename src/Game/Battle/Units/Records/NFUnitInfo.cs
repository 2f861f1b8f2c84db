using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// What stays known of a unit when it is gone. Events, targets and trees hold records, never units. One can be there before its unit: then
/// it keeps the events that come in for it.
/// </summary>
public partial class NFUnitInfo
{
    /// <summary>Those who get to hear what is made and attacked by units that they made, directly or not.</summary>
    public static readonly List<string> TARGET_ATTACK = [nameof(NFRole), nameof(NFEnemy), nameof(NFServant)];

    public byte clientId;
    public int id;
    public string? templateId;
    public float createTime = QelFixedUpdateManager.time;

    /// <summary>The class of the unit.</summary>
    public Type? type;

    /// <summary>Null before there is a unit and once it is gone.</summary>
    public NFUnit? unit;

    /// <summary>It is there before its unit.</summary>
    public bool preCreate;

    /// <summary>What happened to the unit before it was here.</summary>
    public Queue<object?>? esEventQueue;

    /// <summary>Events for the unit are dropped.</summary>
    public bool syncClose;

    /// <summary>The unit has stopped, or is about to.</summary>
    public bool destroyed;

    /// <summary>The other client has been told that the unit is destroyed.</summary>
    public bool sendDestroyed;

    /// <summary>How many hits on the unit the relay has delivered here.</summary>
    public int relayedHits;

    /// <summary>What this client last told the others.</summary>
    public HealthReport? reportedHealth;

    public bool hidden;
    public NFUnitInfo? creater, createrRole, createrBase;
    public NFUnitHashtable? info;
    public int level, quality;
    public NFTag? tags;
    public TeamType teamType;
    public CreateUnitParam? createUnitParam;
    public UnitPositions posInfos = new();

    Dictionary<string, NFCollecterBase>? _collecters;

    /// <summary>A unit that this one made, or that was made on its behalf, has made another.</summary>
    public event QelEvent<NFCreateUnitEvent>? OnCreatorCreateUnit;

    /// <summary>The unit has made another.</summary>
    public event QelEvent<NFCreateUnitEvent>? OnCreateUnit;

    /// <summary>A unit whose first creator this is has made another.</summary>
    public event QelEvent<NFCreateUnitEvent>? OnBaseCreateUnit;

    /// <summary>As the creation events, for attacks.</summary>
    public event QelEvent<NFAttackEvent>? OnCreatorAttackUnit, OnBaseAttackUnit, OnAttack, OnChildAttack;

    /// <summary>A buff begins or ends on the unit.</summary>
    public QelEvent<NFAddBuffEvent>? OnAddBuff, OnRemoveBuff;

    public QelEvent<NFUnitInfo>? OnChangeTeamType;

    /// <summary>A unit whose first creator this is has destroyed another.</summary>
    public event QelEvent<NFDestroyEvent>? OnBaseKill;

    public NFTeam? team => NFFight.current?.GetTeam(teamType);

    /// <summary>The buffs that are on the unit now.</summary>
    public List<NFUnitInfo> nowBuffs { get; } = [];

    /// <summary>The unit's, and what they were in the end.</summary>
    public Dictionary<string, NFCollecterBase>? collecters
    {
        get => unit.IsLive() ? unit.collecters : _collecters;
        set => _collecters = value;
    }

    /// <summary>Puts the unit somewhere in the next step.</summary>
    public Vector3 setPosition
    {
        set => (posInfos.isSetPosition, posInfos.setPosition) = (true, value);
    }

    /// <summary>Turns the unit in the next step.</summary>
    public Vector3 setRight
    {
        set => (posInfos.isSetRight, posInfos.setRight) = (true, value);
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

    /// <summary>Where attacks leave.</summary>
    /// <param name="useSpecial">Which of a hero's places.</param>
    public Vector3 GetAtkPos(int useSpecial) => unit.Live() is NFRole role ? role.GetAtkPos(useSpecial) : attPos;

    public Vector3 normalShotPos => posInfos.normalShotPos;

    public Quaternion rotation => posInfos.rotation;

    /// <summary>A record for a unit that is about to be made. It keeps what happens to the unit until then.</summary>
    /// <param name="type">The class of the unit.</param>
    public static NFUnitInfo CreateEmptyInfo(int id, byte clientId, string templateId, Type type, TeamType teamType, int level, NFTag tags, int quality)
    {
        var record = type == typeof(NFBuff) ? new NFBuffInfo() : new NFUnitInfo();
        (record.id, record.clientId, record.templateId, record.type) = (id, clientId, templateId, type);
        (record.teamType, record.level, record.tags, record.quality) = (teamType, level, tags, quality);
        (record.preCreate, record.esEventQueue) = (true, new());
        NFUnit.SetUnit(record);
        return record;
    }

    /// <summary>The records share the one tag set.</summary>
    public static void CreateEmptyInfos(IEnumerable<int> ids, byte clientId, string templateId, Type type, TeamType teamType, int level, NFTag tags, int quality)
    {
        foreach (var id in ids) CreateEmptyInfo(id, clientId, templateId, type, teamType, level, tags, quality);
    }

    /// <summary>Whether this client decides for the units of that one.</summary>
    internal static bool IsMyClient(byte clientId) =>
        NFFight.current is not { } fight || clientId == fight.clientId || NFFightSync.OtherIsSilent;

    public bool IsMyClient() => IsMyClient(clientId);

    /// <summary>Belongs to a unit that starts.</summary>
    internal void Take(NFUnit unit)
    {
        this.unit = unit;
        (clientId, id, templateId, type) = (unit.clientId, unit.id, unit.templateId, unit.GetType());
        (info, level, quality, tags) = (unit.info, unit.unitLevel, unit.quality, unit.tags);
        (posInfos, createUnitParam, preCreate, sendDestroyed) = (unit.posInfos, unit.createUnitParam, false, false);
        teamType = unit.team?.type ?? teamType;
        creater = unit.creater ?? creater;
        createrRole = unit.createrRole ?? createrRole;
        createrBase = unit.createrBase ?? createrBase;
        RunEsEvent(unit);
    }

    /// <summary>Keeps an event for a unit that isn't here yet; false when it can happen now.</summary>
    internal bool KeepEarly(object early)
    {
        if (esEventQueue is null || unit is not null && esEventQueue.Count == 0) return false;
        esEventQueue.Enqueue(early);
        return true;
    }

    /// <summary>Lets happen to the unit what came in before it was here.</summary>
    public void RunEsEvent(NFUnit unit)
    {
        if (esEventQueue is { Count: > 0 } && NFFight.current is { } fight) unit.Life.RunFrames(fight, RunEsEventTask(unit));
    }

    /// <summary>Tells of a unit that this one made, up to the first creator that answers for it.</summary>
    public void CreateUnit(NFCreateUnitEvent createUnitEvent)
    {
        for (var record = this; record is not null; record = record.creater)
        {
            createUnitEvent = createUnitEvent.Clone();
            createUnitEvent.baseUnits.Add(record);
            if (record == createUnitEvent.from) record.OnCreateUnit?.Invoke(createUnitEvent);
            if (!record.AnswersForOthers && record.tags?.HasTag("类人") != true) continue;
            record.OnCreatorCreateUnit?.Invoke(createUnitEvent);
            return;
        }
    }

    public void BaseCreateUnit(NFCreateUnitEvent createUnitEvent) => createrBase?.OnBaseCreateUnit?.Invoke(createUnitEvent);

    /// <summary>Tells of an attack of this unit, up to the first creator that answers for it.</summary>
    public void AttackTarget(NFAttackEvent attackEvent, bool baseOver = false)
    {
        if (attackEvent.from == this)
        {
            unit.Live()?.RaiseAttack(attackEvent);
            OnAttack?.Invoke(attackEvent);
        }
        else OnChildAttack?.Invoke(attackEvent);
        if (AnswersForOthers) OnCreatorAttackUnit?.Invoke(attackEvent);
        else creater?.AttackTarget(attackEvent, true);
        if (!baseOver) createrBase?.OnBaseAttackUnit?.Invoke(attackEvent);
    }

    /// <summary>The unit was destroyed: whoever did it gets to hear so.</summary>
    public virtual void DestroyInit(NFDestroyEvent? destroyEvent)
    {
        if (destroyEvent is { from: { } destroyer }) destroyer.Kill(destroyEvent);
    }

    public void Kill(NFDestroyEvent destroyEvent) => destroyEvent.from?.createrBase?.OnBaseKill?.Invoke(destroyEvent);

    public void RemoveTag(string tag)
    {
        if (unit.IsLive()) unit.RemoveTag(tag);
        else tags?.Remove(tag);
    }

    public override string ToString() => $"{templateId} {clientId}-{id}";

    bool AnswersForOthers => type is not null && TARGET_ATTACK.Contains(type.Name);

    IEnumerator RunEsEventTask(NFUnit unit)
    {
        yield return null;
        // An event may end the unit, and its object may be another unit at once.
        while (this.unit == unit && esEventQueue!.TryDequeue(out var early))
        {
            try
            {
                Replay(unit, early);
            }
            catch (Exception e)
            {
                // Those behind it would wait for ever, and with them all that is still to come.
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
