namespace Keepfall.Game;

/// <summary>A unit gets up again. The tree may answer a question about it.</summary>
public abstract class ResurrectTrigger : SourceTrigger<NFHarmableUnit>
{
    [NFReads<NFUnitInfo>] public string? listenUnitName;

    protected readonly QelFun<NFUnitInfo?, float, float> Handler;

    protected ResurrectTrigger() => Handler = OnEvent;

    /// <summary>Without it, the answer is left to others.</summary>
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
