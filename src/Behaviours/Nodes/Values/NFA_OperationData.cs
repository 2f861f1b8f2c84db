namespace Keepfall.Game;

/// <summary>Reads or sets a number in a unit's row, bypassing its collecters and modifiers.</summary>
public sealed class NFA_OperationData : NFInstantAction
{
    public enum Method { Get, Set }

    [NFReads<NFUnitInfo>(Needed = true)] public string? nfUnit;
    [NFParam] public Method method;

    /// <summary>The key in the row.</summary>
    [NFParam(Needed = true)] public string data = "";

    /// <summary>The tree value to read or write.</summary>
    [NFReads<float>(Needed = true)] public string? collectorValue;

    protected override void Run(object? arg)
    {
        var target = UnitAt(nfUnit) ?? throw NoUnit(nfUnit);
        if (method == Method.Set) target.info[data] = Read<float>(collectorValue);
        if (method != Method.Get) return;
        // Tables are JSON, which doesn't tell 3.0 from 3.
        if (target.info[data] is not (float or int)) throw new QelException($"{target.templateId} has no number {data}");
        Write(collectorValue, target.info.GetVal<float>(data));
    }
}
