namespace Keepfall.Game;

/// <summary>
/// A node of a tree: one step of what a unit does. Its class is named in the definition and declares the parameters as fields with
/// <see cref="NFParamAttribute"/>. Most nodes derive from <see cref="NFActionParam"/> or, when done at once, from <see cref="NFInstantAction"/>.
/// </summary>
public abstract partial class NFAction : NFRunAble, ISetParams
{
    /// <summary>The node that was started last in any tree, for error reports.</summary>
    public static NFAction? CurrentNFAction;

    /// <summary>Outgoing transitions, in definition order.</summary>
    public readonly List<NFTransition> nextTransitions = [];

    [NFParam] public bool debug;

    public int id;
    public NFUnit unit = null!;
    public NFActionTree tree = null!;
    public NFActionInfo? info;

    /// <summary>Level and quality of the skill that the node belongs to, or of its unit, as they were at the start.</summary>
    public int skillLv, skillQuality;

    /// <summary>The node has a single transition, which passes as soon as the node stops.</summary>
    public bool simpleTrans;

    /// <summary>The node that runs the subtree containing this one, if any.</summary>
    public INFAChildTree? childTreeNode;

    /// <summary>The fight time at which the tree stops the node.</summary>
    public virtual float stopTime { get; protected set; } = float.PositiveInfinity;

    /// <summary>Raised by every <c>MyStop</c>, even when the node was already stopped.</summary>
    public event QelEvent? OnMyStop;

    /// <summary>Whether the wait for a sync packet has timed out; null for nodes that don't wait for one.</summary>
    public virtual bool? OverTime => null;

    public static NFAction Create(NFUnit unit, NFActionInfo info, NFActionTree tree)
    {
        var action = NFExt.Actions.Take(info);
        action.Init(unit, info, tree);
        return action;
    }

    public sealed override void Init() => throw new QelException("禁止调用!");

    /// <summary>A pooled node keeps the parameters from its first <c>Init</c>.</summary>
    public virtual void Init(NFUnit unit, NFActionInfo? info, NFActionTree? tree)
    {
        base.Init();
        nextTransitions.Clear();
        childTreeNode = null;
        this.unit = unit;
        this.tree = tree!;
        if (info is not null && this.info is null)
        {
            this.info = info;
            id = info.id;
            NFExt.SetParams(this, info);
        }
        debug = false;
    }

    /// <summary>Called by the tree to start this node after a transition.</summary>
    /// <param name="para">The transition's payload.</param>
    public virtual void Arrive(object? para) => MyStart();

    /// <summary>Called on the current node when the client finishes catching up with the fight. True if the node acted on it.</summary>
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

    /// <summary>Makes this node, which must be active, the current node of the tree or of its subtree.</summary>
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

    /// <summary>Wakes the sleeping check loop of a node that runs other nodes.</summary>
    public virtual void Wake() { }

    public virtual void ClearEvent() => OnMyStop = null;

    public override string ToString() => $"{tree}{info?.className}({id})\r\n";

    /// <summary>Subclass hook, called once all nodes and transitions of the tree exist.</summary>
    protected internal virtual void TreeBuilt() { }

    int OfSkill(string name, int ofUnit) => tree?.HasCollecter(name) == true ? tree.GetP<int>(name) : ofUnit;
}
