namespace Keepfall.Game;

/// <summary>Finds the nearest unit among a unit's parent objects.</summary>
public sealed class NFA_GetParentUnit : NFInstantAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? childUnit;
    [NFWrites<NFUnitInfo>(Needed = true)] public string? parentUnit;

    /// <summary>For a buff, takes the unit that it was added to. That also works once the buff is gone.</summary>
    [NFParam] public bool useInfoCheck;

    protected override void Run(object? arg)
    {
        var child = Read<NFUnitInfo>(childUnit);
        if (useInfoCheck && child is NFBuffInfo buff) Write(parentUnit, buff.addToUnit);
        else if (child?.unit.Live() is { } live)
        {
            var parent = live.Object.Parent?.FindAbove<NFUnit>();
            if (parent is null) Log.Warning($"{unit.templateId}--{tree.name}:行为({id})有问题------{parentUnit}   {child}");
            Write(parentUnit, parent?.GetInfo());
        }
    }
}
