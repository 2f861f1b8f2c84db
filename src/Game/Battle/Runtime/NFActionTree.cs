namespace Keepfall.Game;

/// <summary>
/// One behaviour of a unit: a state machine that stays at a node until one of the node's transitions passes. This file builds, starts and stops it;
/// the other files step it and hold its values.
/// </summary>
public partial class NFActionTree : NFAction, IHasCollecter
{
    public readonly Dictionary<int, NFAction> actions = [];
    public readonly List<NFTransition> transitions = [];
    public readonly Dictionary<string, NFCondition> conditions = [];
    public readonly Dictionary<string, NFCollecterBase> collecters = [];

    public string name = "";
    public new NFTreeInfo info = null!;
    public NFA_Entry entry = null!;

    /// <summary>Null in a tree that never ends a turn.</summary>
    public NFA_Exit? exit;

    /// <summary>A destroyed unit doesn't wait for this tree to catch up with the other client.</summary>
    public bool ignoreDestroySyncCount;

    /// <summary>Traces to the fight log under <see cref="logKey"/>.</summary>
    public bool needLog;
    public string logKey = "";

    public QelRoutine? coro;

    public event QelEvent? OnTreeStart;
    public event QelEvent<NFTreeEndEvent>? OnTreeEnd;

    /// <summary>Raised each time the tree reaches its exit node.</summary>
    public event QelEvent<NFTreeTurnEndEvent>? OnTreeTurnEnd;

    /// <summary>Numbers of collecters before a skill's level scaled them.</summary>
    readonly Dictionary<string, float> firstNumbers = [];

    /// <summary>Index in the unit's tree list; -1 once removed.</summary>
    public int Index => unit.actionTrees.IndexOf(this);

    public static NFActionTree Create(NFUnit unit, NFTreeInfo info, NFActionTree? tree)
    {
        var made = info.simple ? new NFActionTreeSimple() : new NFActionTree();
        made.Init(unit, info, tree);
        return made;
    }

    public sealed override void Init(NFUnit unit, NFActionInfo? info, NFActionTree? tree) => throw new QelException("禁止调用");

    /// <summary>Builds the tree. Needed before every start, because stopping returns nodes, transitions, conditions and collecters to their pools.</summary>
    public void Init(NFUnit unit, NFTreeInfo info, NFActionTree? tree)
    {
        base.Init(unit, null, tree);
        this.info = info;
        name = info.name;
        position.Clear();
        actions.Clear();
        transitions.Clear();
        conditions.Clear();
        collecters.Clear();
        firstNumbers.Clear();
        // Cached expressions are bound to the old collecters.
        expres.Clear();

        NFBaseInfo? making = null;
        try
        {
            foreach (var record in info.collecters?.Values ?? Enumerable.Empty<NFClassInfo>())
            {
                making = record;
                collecters[record.name!] = NFCollecterBase.Create(this, record);
            }
            foreach (var record in info.conditions?.Values ?? Enumerable.Empty<NFClassInfo>())
            {
                making = record;
                conditions[record.name!] = NFCondition.Create(unit, this, record);
            }
            foreach (var record in info.actions.Values)
            {
                making = record;
                actions[record.id] = NFAction.Create(unit, record, this);
            }
            entry = (NFA_Entry)actions[NFActionInfo.Entry];
            exit = (NFA_Exit?)actions.GetValueOrDefault(NFActionInfo.Exit);
            foreach (var record in info.transitions)
            {
                making = record;
                var transition = NFTransition.Create(actions[record.startid], actions[record.endid], unit, record, this);
                transitions.Add(transition);
                transition.start.nextTransitions.Add(transition);
            }
            foreach (var action in actions.Values)
            {
                making = action.info;
                action.TreeBuilt();
            }
        }
        catch (Exception e)
        {
            throw new QelException($"行为树({name}){making}: {e.Message}", e);
        }
        foreach (var action in actions.Values) action.simpleTrans = action.nextTransitions is [{ simpleTrans: true }];
    }

    /// <summary>Starts or stops its trace and that of its check loop, as the unit says.</summary>
    internal void AdoptTrace()
    {
        if (unit.IsLive())
        {
            needLog = unit.NeedLog();
            if (needLog) logKey = $"{unit.GetInfo()}->Tree:{name}";
        }
        coro?.debugKey = needLog ? logKey : null;
    }

    public override void MyStart()
    {
        AdoptTrace();
        Trace($"\n行为树treeName:{name})启动");
        base.MyStart();
        OnNodeChange = null;
        OnTranslate = null;
        position.Node = entry;
        entry.MyStart();
        try
        {
            position.StartWays();
        }
        catch (Exception e)
        {
            // The unit and its other trees start all the same.
            LogError(e);
        }
        ignoreDestroySyncCount = info.ignoreDestroySyncCount;

        StopChecks();
        Component? runner = info.useFightStartTask ? NFFight.current : unit;
        coro = runner?.StartQelTask(CheckLoop(), nameof(CheckLoop));
        AdoptTrace();
        OnTreeStart?.Invoke();
    }

    public override void MyStop()
    {
        if (!Active) return;
        base.MyStop();
        try
        {
            currentAction?.MyStop();
        }
        catch (Exception e)
        {
            // The tree and its unit end all the same.
            LogError(e);
        }
        StopChecks();
        OnTreeEnd?.Invoke(NFTreeEndEvent.Create(unit, this));
        GiveBack();
    }

    /// <summary>The number that one of its collecters had at the first call.</summary>
    internal float FirstNumberOf(NFCollecterBase collecter)
    {
        if (!firstNumbers.TryGetValue(collecter.name, out var number))
            firstNumbers[collecter.name] = number = Convert.ToSingle(collecter.GetObjVal(noSec: true));
        return number;
    }

    /// <summary>
    /// False while this tree holds up its unit's final stop. Only death trees do: those with an <c>NFA_DestroyEntry</c> and an
    /// <c>NFA_DestroyExit</c>.
    /// </summary>
    /// <param name="baseCheck">Returns false for any death tree, running or not.</param>
    public bool DestroyPassed(bool baseCheck) =>
        exit is not NFA_DestroyExit || entry is not NFA_DestroyEntry
            || !baseCheck && (currentAction is null || currentAction == exit || currentAction == entry);

    public override string ToString() => $"{(unit.IsLive() ? unit : "Unit(Null)\r\n")}{name}\r\n";

    void GiveBack()
    {
        foreach (var action in actions.Values)
        {
            action.ClearEvent();
            NFExt.Actions.GiveBack(action.info!, action);
        }
        foreach (var transition in transitions)
        {
            transition.MyStop();
            if (!NFExt.Transitions.GiveBack(transition.info!, transition)) Log.Warning("回收过渡出现重复:" + transition);
        }
        transitions.Clear();
        position.Clear();
        foreach (var condition in conditions.Values) condition.MyStop();
        foreach (var collecter in collecters.Values) NFExt.Collecters.GiveBack(collecter.info!, collecter);
    }

    void StopChecks()
    {
        coro?.Clock?.StopTask(coro);
        coro = null;
    }
}
