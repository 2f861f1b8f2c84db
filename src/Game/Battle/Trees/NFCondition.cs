namespace Keepfall.Game;

/// <summary>A named boolean that a tree's logical expressions can use.</summary>
public abstract class NFCondition : NFInitAble, ISetParams
{
    public string name = "";
    public NFUnit unit = null!;
    public NFActionTree nfActionTree = null!;
    public NFClassInfo? info;

    public static NFCondition Create(NFUnit unit, NFActionTree tree, NFClassInfo info)
    {
        var condition = NFExt.Conditions.Take(info);
        condition.Init(unit, tree, info);
        return condition;
    }

    public sealed override void Init() => throw new QelException("禁止调用!");

    public virtual void Init(NFUnit unit, NFActionTree tree, NFClassInfo info)
    {
        base.Init();
        this.unit = unit;
        nfActionTree = tree;
        name = info.name ?? "";
        if (this.info is not null) return;
        this.info = info;
        NFExt.SetParams(this, info);
    }

    public abstract bool GetResult();

    /// <summary>The record of the unit that a value of the tree names; null without a name.</summary>
    protected NFUnitInfo? InfoOf(string? name) => name.IsNullOrEmpty() ? null : nfActionTree.GetP<NFUnitInfo>(name);

    /// <inheritdoc cref="InfoOf"/>
    protected NFUnit? UnitOf(string? name) => InfoOf(name)?.unit.Live();

    /// <summary>Returns the condition to its pool.</summary>
    public virtual void MyStop() => NFExt.Conditions.GiveBack(info!, this);

    public override string ToString() => $"{nfActionTree}{info?.className}({name})\r\n";
}
