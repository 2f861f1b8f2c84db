namespace Keepfall.Game;

/// <summary>
/// A way from one node to the next. It is open once its logical expression holds. That is checked when the tree comes to the start node,
/// when the node stops if the expression asks for it, and from time to time if the definition says so.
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

    /// <summary>What the end node gets when the tree goes this way.</summary>
    public object? actionPara;

    /// <summary>Seconds between two checks; 0 for none.</summary>
    public float checkRate;

    /// <summary>It opens when the start node stops and needs no checks.</summary>
    public bool simpleTrans;

    /// <summary>The expression, and what to ask of it while the start node runs and once it has stopped.</summary>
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

    /// <summary>The way is open.</summary>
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
        (this.start, this.end, this.unit, this.tree) = (start, end, unit, tree);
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

    /// <param name="eventCheck">An event has come that the transition waits for.</param>
    public virtual void Check(bool eventCheck)
    {
        if (!eventCheck && !(needStartCom && start.Active) && Holds()) Pass();
    }

    /// <summary>Opens the way.</summary>
    public void Pass()
    {
        passed = true;
        MyStop();
    }

    public override string ToString() => $"{tree}{info?.className}:from {start.id} to {end.id}\r\n";

    /// <summary>Writes what came with an event into the tree's value of that name, which is made where there is none.</summary>
    protected void SetDataToBBTree<T>(string? name, T value)
    {
        if (name.IsNullOrEmpty()) return;
        if (tree.GetCollecter(name) is null) tree.CreateP<T>(name);
        tree.SetP(name, value);
    }

    /// <summary>The same for a value of any kind.</summary>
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

    /// <summary>A tree that is stopping takes no more transitions, and its conditions may no longer be answerable.</summary>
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
