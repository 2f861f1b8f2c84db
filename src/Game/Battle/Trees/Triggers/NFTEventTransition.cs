namespace Keepfall.Game;

/// <summary>A transition whose expression is evaluated only when its event fires. In the expression, &lt;Event&gt; is true.</summary>
public abstract class NFTEventTransition : NFTransition
{
    public const string IS_EVENT_COMPLETE = "<Event>";

    /// <summary>The unit class that this trigger requires.</summary>
    protected virtual Type UnitKind => typeof(NFUnit);

    public override void Init(NFAction start, NFAction end, NFUnit unit, NFTransitionInfo info, NFActionTree tree)
    {
        if (!UnitKind.IsInstanceOfType(unit))
            throw new InvalidCastException($"{GetType().Name} needs a {UnitKind.Name}, {unit.templateId} is a {unit.GetType().Name}");
        base.Init(start, end, unit, info, tree);
        simpleTrans = false;
        checkRate = 0;
        logicalExpre_Complate = logicalExpre_Complate.Replace(IS_EVENT_COMPLETE, NFLogicalExpreItem.TRUE_VAL);
        logicalExpre_NoComplate = logicalExpre_NoComplate.Replace(IS_EVENT_COMPLETE, NFLogicalExpreItem.TRUE_VAL);
    }

    public override void Check(bool eventCheck)
    {
        if (eventCheck) base.Check(false);
    }

    /// <summary>The record of the unit that a value of the tree names; without a name the tree's own unit.</summary>
    protected NFUnitInfo? InfoOf(string? name) => name.IsNullOrEmpty() ? unit.GetInfo() : tree.GetP<NFUnitInfo>(name);

    /// <inheritdoc cref="InfoOf"/>
    protected NFUnit? UnitOf(string? name) => name.IsNullOrEmpty() ? unit : InfoOf(name)?.unit.Live();

    /// <summary>Sets a value that the tree or its unit has.</summary>
    protected void SetData<T>(string? name, T value)
    {
        if (!name.IsNullOrEmpty()) tree.SetP(name, value);
    }

    /// <summary>Logs an error with this transition's name, so that it doesn't reach the event's sender or its other handlers.</summary>
    protected void LogError(Exception error) => tree.LogError(new QelException($"{this}{error}"));
}
