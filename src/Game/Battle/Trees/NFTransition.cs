namespace Keepfall.Game;

/// <summary>
/// An edge between two nodes, which passes once its logical expression holds. The expression is evaluated when the tree enters the start node, when
/// that node stops (if it contains &lt;Complete&gt;), and every <see cref="checkRate"/> seconds.
/// </summary>
public class NFTransition : NFRunAble, ISetParams
{
    public const string CLASS_NAME = "NFTransition";

    /// <summary>In an expression: the start node has stopped.</summary>
    public const string IS_COMPLETE = "<Complete>";

    /// <summary>As an expression: the start node has waited too long for the other client.</summary>
    public const string IS_OVERTIME = "<OverTime>";

    public NFAction start = null!, end = null!;
    public NFActionTree tree = null!;
    public NFUnit unit = null!;
    public NFTransitionInfo? info;

    /// <summary>The payload handed to the end node.</summary>
    public object? actionPara;

    /// <summary>Seconds between two checks; 0 for none.</summary>
    public float checkRate;

    /// <summary>Passes when the start node stops and needs no checks.</summary>
    public bool simpleTrans;

    /// <summary>The expression, and its two forms with &lt;Complete&gt; replaced: by false while the start node runs, by true once it has stopped.</summary>
    protected string logicalExpre = IS_COMPLETE, logicalExpre_Complate = "", logicalExpre_NoComplate = "";

    readonly QelEvent onActionStop;
    readonly PeriodicCheck periodicCheck;

    /// <summary>The expression can't hold before the start node has stopped.</summary>
    bool needStartCom;

    public NFTransition()
    {
        onActionStop = OnActionStop;
        periodicCheck = new(this);
    }

    /// <summary>Setting it to true wakes the tree.</summary>
    public bool passed
    {
        get;
        protected set
        {
            field = value;
            if (value) tree.Wake();
        }
    }

    public static NFTransition Create(NFAction start, NFAction end, NFUnit unit, NFTransitionInfo info, NFActionTree tree)
    {
        var transition = NFExt.Transitions.Take(info);
        transition.Init(start, end, unit, info, tree);
        return transition;
    }

    public virtual void Init(NFAction start, NFAction end, NFUnit unit, NFTransitionInfo info, NFActionTree tree)
    {
        base.Init();
        Active = false;
        this.start = start;
        this.end = end;
        this.unit = unit;
        this.tree = tree;
        if (this.info is null) Configure(info);
        if (logicalExpre.Contains(IS_COMPLETE)) start.OnMyStop += onActionStop;
    }

    public override void MyStart() => MyStart(true);

    /// <param name="autoPass">Checks at once.</param>
    public void MyStart(bool autoPass)
    {
        base.MyStart();
        actionPara = null;
        passed = false;
        if (autoPass) Check(false);
        if (!passed && checkRate > 0) periodicCheck.Start();
    }

    public override void MyStop()
    {
        base.MyStop();
        periodicCheck.Stop();
    }

    /// <param name="eventCheck">True when an event that the transition listens to caused the check.</param>
    public virtual void Check(bool eventCheck)
    {
        if (!eventCheck && !(needStartCom && start.Active) && Holds()) Pass();
    }

    public void Pass()
    {
        passed = true;
        MyStop();
    }

    public override string ToString() => $"{tree}{info?.className}:from {start.id} to {end.id}\r\n";

    /// <summary>Writes event data to the tree's collecter of that name, else to the blackboard.</summary>
    protected void SetDataToBBTree<T>(string? name, T value)
    {
        if (name.IsNullOrEmpty()) return;
        if (tree.GetCollecter(name) is null) tree.CreateP<T>(name);
        tree.SetP(name, value);
    }

    /// <summary>Untyped form of <see cref="SetDataToBBTree{T}"/>.</summary>
    protected void SetDataToBBTreeObj(string? name, object? value)
    {
        if (name.IsNullOrEmpty()) return;
        if (tree.GetCollecter(name) is null) tree.CreateP<object>(name);
        tree.SetObjP(name, value);
    }

    void Configure(NFTransitionInfo info)
    {
        this.info = info;
        checkRate = info.checkrate;
        if (!info.logicalexpre.IsNullOrEmpty()) logicalExpre = info.logicalexpre;
        simpleTrans = logicalExpre == IS_COMPLETE && checkRate == 0;
        logicalExpre_Complate = logicalExpre.Replace(IS_COMPLETE, NFLogicalExpreItem.FALSE_VAL);
        logicalExpre_NoComplate = logicalExpre.Replace(IS_COMPLETE, NFLogicalExpreItem.TRUE_VAL);
        needStartCom = logicalExpre.Contains(IS_COMPLETE) && !logicalExpre.Contains('|');
        NFExt.SetParams(this, info);
    }

    /// <summary>Does nothing while the tree stops: it takes no more transitions, and its conditions may fail.</summary>
    void OnActionStop()
    {
        if (tree.Active) Check(false);
    }

    bool Holds() => logicalExpre switch
    {
        IS_COMPLETE => !start.Active,
        IS_OVERTIME when start.OverTime is { } overTime => overTime,
        _ => tree.GetLogicalExpreVal(start.Active ? logicalExpre_Complate : logicalExpre_NoComplate),
    };
}
