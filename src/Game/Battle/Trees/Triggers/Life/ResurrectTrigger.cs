namespace Keepfall.Game;

/// <summary>Base of the resurrection triggers, which can override the value that the event passes along.</summary>
public abstract class ResurrectTrigger : SourceTrigger<NFHarmableUnit>
{
    [NFReads<NFUnitInfo>] public string? listenUnitName;

    protected readonly QelFun<NFUnitInfo?, float, float> Handler;

    protected ResurrectTrigger() => Handler = OnEvent;

    /// <summary>Formula for the new value; empty leaves it unchanged.</summary>
    protected abstract string? Answer { get; }

    protected override NFHarmableUnit? FindSource() => UnitOf(listenUnitName) as NFHarmableUnit;

    float OnEvent(NFUnitInfo? unit, float value)
    {
        try
        {
            if (!IsListening) return value;
            if (!Answer.IsNullOrEmpty()) value = tree.GetExpressionVal(Answer);
            Check(true);
        }
        catch (Exception e)
        {
            LogError(e);
        }
        return value;
    }
}
