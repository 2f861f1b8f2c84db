namespace Keepfall.Game;

/// <summary>
/// A node of a tree: one step of what a unit does. Its class is named in the definition and declares the parameters as fields with
/// <see cref="NFParamAttribute"/>. Most nodes derive from <see cref="NFActionParam"/> or, when done at once, from <see cref="NFInstantAction"/>.
/// </summary>
public abstract partial class NFAction : NFRunAble, ISetParams
{
    /// <summary>The node that was started last in any tree, for error reports.</summary>
    public static NFAction? CurrentNFAction;

    /// <summary>The ways that lead on from here, in the order of the definition.</summary>
    public readonly List<NFTransition> nextTransitions = [];

    [NFParam] public bool debug;

    public int id;
    public NFUnit unit = null!;
    public NFActionTree tree = null!;
    public NFActionInfo? info;

    /// <summary>Level and quality of the skill that the node belongs to, or of its unit, as they were at the start.</summary>
    public int skillLv, skillQuality;

    /// <summary>The only way on is open as soon as the node has stopped.</summary>
    public bool simpleTrans;

    /// <summary>The node that runs this one as part of its own, if any.</summary>
    public INFAChildTree? childTreeNode;

    /// <summary>The fight time at which the tree stops the node.</summary>
    public virtual float stopTime { get; protected set; } = float.PositiveInfinity;

    /// <summary>Raised at each stop, also of a node that had stopped before.</summary>
    public event QelEvent? OnMyStop;

    /// <summary>Whether it has waited too long for the other client; null for nodes that don't wait for it.</summary>
    public virtual bool? OverTime => null;

    public static NFAction Create(NFUnit unit, NFActionInfo info, NFActionTree tree)
    {
        var action = NFExt.Actions.Take(info);
        action.Init(unit, info, tree);
        return action;
    }

    public sealed override void Init() => throw new QelException("禁止调用!");

    /// <summary>A node from the pool of its definition keeps the parameters it has.</summary>
    public virtual void Init(NFUnit unit, NFActionInfo? info, NFActionTree? tree)
    {
        base.Init();
        nextTransitions.Clear();
        childTreeNode = null;
        (this.unit, this.tree) = (unit, tree!);
        if (info is not null && this.info is null)
        {
            this.info = info;
            id = info.id;
            NFExt.SetParams(this, info);
        }
        debug = false;
    }

    /// <summary>How a tree starts the node that it comes to.</summary>
    /// <param name="para">What the transition brings along.</param>
    public virtual void Arrive(object? para) => MyStart();

    /// <summary>The client has caught up with the fight while the tree stood here. True when the node did something about it.</summary>
    public virtual bool CaughtUp() => false;

    public override void MyStart()
    {
        base.MyStart();
        CurrentNFAction = this;
        skillLv = OfSkill("SkillLevel", unit.lv);
        skillQuality = OfSkill("SkillQuality", unit.quality);
    }

    public override void MyStop()
    {
        base.MyStop();
        OnMyStop?.Invoke();
        tree?.Wake();
    }

    public void MyStopForce()
    {
        if (Active) MyStop();
    }

    /// <summary>Puts the tree to this node, which has to be active, and any part of the tree that it belongs to.</summary>
    public void TakeTree(int changeActionCount)
    {
        if (childTreeNode is not { } part)
        {
            tree.SetCurrentAction(this, changeActionCount);
            return;
        }
        if (part is NFAction { Active: false } runner)
        {
            runner.Arrive(null);
            runner.TakeTree(changeActionCount);
        }
        part.SetCurrentAction(this);
    }

    /// <summary>Something happened that may let it go on, if it runs other nodes.</summary>
    public virtual void Wake() { }

    public virtual void ClearEvent() => OnMyStop = null;

    public override string ToString() => $"{tree}{info?.className}({id})\r\n";

    /// <summary>All nodes and ways of the tree are there.</summary>
    protected internal virtual void TreeBuilt() { }

    int OfSkill(string name, int ofUnit) => tree?.HasCollecter(name) == true ? tree.GetP<int>(name) : ofUnit;
}
